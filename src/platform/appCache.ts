import { Paths } from 'expo-file-system'

/** What the app has put aside to have it at hand: pictures, attachments, films. */
export const appCache: { size: () => number; clear: () => void } | undefined = {
  /** In bytes. */
  size: () => Paths.cache.size ?? 0,
  clear() {
    for (const entry of Paths.cache.list()) {
      try {
        entry.delete()
      } catch {
        // Somebody is reading it; it goes the next time.
      }
    }
  },
}
