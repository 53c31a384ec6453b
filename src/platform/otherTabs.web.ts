import type { otherTabs as PhoneTabs } from './otherTabs'

const channel = typeof BroadcastChannel === 'undefined' ? undefined : new BroadcastChannel('session')

export const otherTabs: typeof PhoneTabs = {
  tell: userId => channel?.postMessage(userId),
  listen: hear => channel?.addEventListener('message', ({ data }) => hear(data)),
}
