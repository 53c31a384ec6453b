import AsyncStorage from '@react-native-async-storage/async-storage'

/** The phone's store of texts: every preference that outlives a run goes through it. */
export const storage = {
  get: (key: string) => AsyncStorage.getItem(key),
  set: (key: string, text: string) => AsyncStorage.setItem(key, text),
  remove: (key: string) => AsyncStorage.removeItem(key),
  clearStorage: () => AsyncStorage.clear(),
  getKeys: async () => [...(await AsyncStorage.getAllKeys())],
  getMultiple: async (keys: string[]) =>
    (await AsyncStorage.multiGet(keys)).map(([key, text]): [string, string | null] => [key, text]),
  setMultiple: (pairs: [string, string][]) => AsyncStorage.multiSet(pairs),
  removeMultiple: (keys: string[]) => AsyncStorage.multiRemove(keys),
}

/** What concerns only this tab of a browser. */
export const tabStorage: Pick<typeof storage, 'get' | 'set'> = storage
