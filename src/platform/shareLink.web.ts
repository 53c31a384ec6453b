import type { shareLink as PhoneShare } from './shareLink'

export const shareLink: typeof PhoneShare =
  'share' in navigator
    ? link =>
        navigator.share(link).then(
          () => true,
          // The user has closed the share sheet.
          error => error.name === 'AbortError',
        )
    : undefined
