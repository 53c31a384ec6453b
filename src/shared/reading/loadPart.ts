import { Toast } from '@/kit/Toast'

/** Fetches a part of the client that is only loaded when somebody asks for it; nothing, and a word to the user, when that fails. */
export const loadPart = <Part>(load: () => Promise<Part>, isWanted = () => true) =>
  load().catch(() => {
    if (isWanted()) Toast.fail('加载失败，请重试')
    return undefined
  })
