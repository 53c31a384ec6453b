import { notify } from '@/kit/notify'
import { importChunk } from '@/platform/importChunk'

/** Loads a lazy chunk on demand. If that fails, it notifies the user and resolves to undefined. */
export const loadChunk = <Part>(load: () => Promise<Part>, isWanted = () => true) =>
  importChunk(load).catch(() => {
    if (isWanted()) notify('加载失败，请重试', 'fail')
    return undefined
  })

/** Preloads a chunk after the page has rendered. Returns a cleanup function for effects. */
export function preloadChunk(load: () => Promise<unknown>) {
  const timer = setTimeout(() => void load().catch(() => {}), PRELOAD_DELAY)
  return () => clearTimeout(timer)
}

/** The time in milliseconds that a page needs to load and render its data. */
const PRELOAD_DELAY = 1500
