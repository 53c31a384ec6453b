import { reloadPage } from './reloadPage'

/**
 * Loads a lazy chunk: `importChunk(() => import('./Viewer'))`. If the chunk does not arrive, it is requested once more, then the
 * page reloads.
 * Rejects with `ChunkLoadError` if that cannot help. Show that error next to the existing content, not instead of it.
 */
export async function importChunk<Part>(load: () => Promise<Part>, options?: Parameters<typeof reloadPage>[0]): Promise<Part> {
  try {
    return await load().catch(load)
  } catch (reason) {
    console.error(reason)
    const renewal = await reloadPage(options)
    // The page is reloading, so this promise never settles.
    if (renewal === 'reloading') return new Promise(() => {})
    throw new ChunkLoadError(renewal === 'offline')
  }
}

export class ChunkLoadError extends Error {
  constructor(readonly isOffline: boolean) {
    super('Code did not arrive')
  }
}
