import AsyncStorage from '@react-native-async-storage/async-storage'

/** Persistent storage for strings. */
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

/**
 * The storage is small, so it is read once and cached. Reading every key from the disk would delay the first page, which needs
 * seven.
 */
let cache: Promise<Map<string, string>> | undefined
const discardCache = (error: unknown) => {
  cache = undefined
  throw error
}

async function readAll() {
  const texts = new Map<string, string>()
  for (const [key, text] of await AsyncStorage.multiGet(await AsyncStorage.getAllKeys())) if (text !== null) texts.set(key, text)
  return texts
}

function all() {
  cache ??= readAll().catch(discardCache)
  return cache
}

/**
 * Updates the cache immediately, so that readers need not wait for the disk. A failed write discards the cache. Storage that
 * cannot be read can still be written.
 */
async function write(writing: () => Promise<void>, change: (texts: Map<string, string>) => void) {
  await all().then(change, () => {})
  await writing().catch(discardCache)
}

/** Storage for a single browser tab. */
export const tabStorage: Pick<typeof storage, 'get' | 'set'> = storage
