import type { ToastOptions } from './Toast'

/** Says something over whatever page is open, for code that is there before any: the first screen does without notices. */
export const notify = (content: ToastOptions | string, kind: 'info' | 'fail' = 'info') =>
  void import('./Toast').then(({ Toast }) => Toast[kind](content)).catch(() => {})
