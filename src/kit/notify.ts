import type { ToastOptions } from './Toast'

/** Shows a notice from code that loads before the notice component. */
export const notify = (content: ToastOptions | string, kind: 'info' | 'fail' = 'info') =>
  void import('./Toast').then(({ Toast }) => Toast[kind](content)).catch(() => {})
