import { notify } from '@/kit/notify'
import { lateCode } from '@/platform/lateCode'

/** Loads a lazy chunk on demand. If that fails, it notifies the user and resolves to undefined. */
export const loadPart = <Part>(load: () => Promise<Part>, isWanted = () => true) =>
  lateCode(load).catch(() => {
    if (isWanted()) notify('加载失败，请重试', 'fail')
    return undefined
  })

/** Preloads a chunk after the page has rendered. Returns a cleanup function for effects. */
export function loadSoon(load: () => Promise<unknown>) {
  const timer = setTimeout(() => void load().catch(() => {}), PRELOAD_DELAY)
  return () => clearTimeout(timer)
}

/** The time in milliseconds that a page needs to load and render its data. */
const PRELOAD_DELAY = 1500
