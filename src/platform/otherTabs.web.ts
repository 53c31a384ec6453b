import type { otherTabs as PhoneTabs } from './otherTabs'

const channel = typeof BroadcastChannel === 'undefined' ? undefined : new BroadcastChannel('session')

export const otherTabs: typeof PhoneTabs = {
  tell: news => channel?.postMessage(news),
  listen: hear => channel?.addEventListener('message', ({ data }) => hear(data)),
}
