import { notify } from '@/kit/notify'
import { lateCode } from '@/platform/lateCode'

/** Fetches a part of the client that is only loaded when somebody asks for it; nothing, and a word to the user, when that fails. */
export const loadPart = <Part>(load: () => Promise<Part>, isWanted = () => true) =>
  lateCode(load).catch(() => {
    if (isWanted()) notify('加载失败，请重试', 'fail')
    return undefined
  })

/** Fetches it once the page stands, so that it is there when somebody asks. For an effect: gives how to call it off. */
export function loadSoon(load: () => Promise<unknown>) {
  const timer = setTimeout(() => void load().catch(() => {}), CALM)
  return () => clearTimeout(timer)
}

/** Milliseconds until the page has drawn what it has asked for. */
const CALM = 1500
