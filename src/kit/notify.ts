import type { Toast, ToastOptions } from './Toast'

type Notices = typeof Toast

/** The notices, once a page has brought them along. */
let notices: Notices | undefined
export function provideNotices(loaded: Notices) {
  notices = loaded
}

/** Says something over whatever page is open, for code that is there before any: the first screen does without notices. */
export function notify(content: ToastOptions | string, kind: 'info' | 'fail' = 'info') {
  if (notices) notices[kind](content)
  else import('./Toast').then(({ Toast }) => Toast[kind](content)).catch(() => {})
}
