import AsyncStorage from '@react-native-async-storage/async-storage'

/** The phone's store of texts: every preference that outlives a run goes through it. */
export const storage = {
  get: async (key: string) => (await all()).get(key) ?? null,
  set: (key: string, text: string) => storage.setMultiple([[key, text]]),
  remove: (key: string) => storage.removeMultiple([key]),
  clearStorage: () => write(AsyncStorage.clear, texts => texts.clear()),
  getKeys: async () => [...(await all()).keys()],
  getMultiple: async (keys: string[]) => {
    const texts = await all()
    return keys.map((key): [string, string | null] => [key, texts.get(key) ?? null])
  },
  setMultiple: (pairs: [string, string][]) =>
    write(
      () => AsyncStorage.multiSet(pairs),
      texts => {
        for (const [key, text] of pairs) texts.set(key, text)
      },
    ),
  removeMultiple: (keys: string[]) =>
    write(
      () => AsyncStorage.multiRemove(keys),
      texts => {
        for (const key of keys) texts.delete(key)
      },
    ),
}

/** Read once, as it is little: each reading would take its turn at the phone's disk, and the first page waits for seven. */
let held: Promise<Map<string, string>> | undefined
const forget = (error: unknown) => {
  held = undefined
  throw error
}

async function readAll() {
  const texts = new Map<string, string>()
  for (const [key, text] of await AsyncStorage.multiGet(await AsyncStorage.getAllKeys())) if (text !== null) texts.set(key, text)
  return texts
}

function all() {
  held ??= readAll().catch(forget)
  return held
}

/**
 * Known at once, as the next one to read would have waited for it. What could not be written is read anew; what cannot be read
 * may still be written over.
 */
async function write(writing: () => Promise<void>, change: (texts: Map<string, string>) => void) {
  await all().then(change, () => {})
  await writing().catch(forget)
}

/** What concerns only this tab of a browser. */
export const tabStorage: Pick<typeof storage, 'get' | 'set'> = storage
