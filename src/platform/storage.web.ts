import type { storage as PhoneStorage, tabStorage as PhoneTabStorage } from './storage'

export const storage: typeof PhoneStorage = {
  get: async key => localStorage.getItem(key),
  set: async (key, text) => localStorage.setItem(key, text),
  remove: async key => localStorage.removeItem(key),
  clearStorage: async () => localStorage.clear(),
  getKeys: async () => Object.keys(localStorage),
  getMultiple: async keys => keys.map(key => [key, localStorage.getItem(key)]),
  setMultiple: async pairs => {
    for (const [key, text] of pairs) localStorage.setItem(key, text)
  },
  removeMultiple: async keys => {
    for (const key of keys) localStorage.removeItem(key)
  },
}

export const tabStorage: typeof PhoneTabStorage = {
  get: async key => sessionStorage.getItem(key),
  set: async (key, text) => sessionStorage.setItem(key, text),
}
