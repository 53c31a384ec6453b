import { type Directory, File, Paths } from 'expo-file-system'

/** What the app has put aside to have it at hand: pictures, attachments, films. */
export const appCache: { size: () => number; clear: () => void; clearFiles: () => void } | undefined = {
  /** In bytes. */
  size: () => Paths.cache.size ?? 0,
  clear: () => remove(Paths.cache.list()),
  /** What has been opened. The pictures that are shown lie in folders. */
  clearFiles: () => remove(Paths.cache.list().filter(entry => entry instanceof File)),
}

function remove(entries: readonly (File | Directory)[]) {
  for (const entry of entries) {
    try {
      entry.delete()
    } catch {
      // Somebody is reading it; it goes the next time.
    }
  }
}
