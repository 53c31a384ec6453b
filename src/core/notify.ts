import type { Toast, ToastOptions } from '@/kit/Toast'

/** Says something over whatever page is open, for code that runs before there is any: notices are drawn by the pages' code. */
export async function notify(content: ToastOptions | string, kind: keyof Omit<typeof Toast, 'hide'> = 'info') {
  const { Toast } = await import('@/kit/Toast')
  Toast[kind](content)
}
