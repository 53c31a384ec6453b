import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export type ToastOptions = {
  content?: ReactNode
  /** In seconds; 0 stays until it is closed. */
  duration?: number
  /** Runs when the duration has passed. */
  onClose?: () => void
  /** Dims the page. */
  mask?: boolean
  numberOfLines?: number
  style?: StyleProp<ViewStyle>
}

type Notices = Record<'info' | 'fail', (content: ToastOptions | string) => unknown>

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
