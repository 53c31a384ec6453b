import { type Directory, File, Paths } from 'expo-file-system'

/** The app's cache of images, attachments and videos. */
export const appCache: { size: () => number; clear: () => void; clearFiles: () => void } | undefined = {
  /** In bytes. */
  size: () => Paths.cache.size ?? 0,
  clear: () => remove(Paths.cache.list()),
  /** Deletes the attachments that were opened. The images are cached in subdirectories. */
  clearFiles: () => remove(Paths.cache.list().filter(entry => entry instanceof File)),
}

function remove(entries: readonly (File | Directory)[]) {
  for (const entry of entries) {
    try {
      entry.delete()
    } catch {
      // The file is in use. It will be deleted next time.
    }
  }
}
