import type { shareLink as PhoneShare } from './shareLink'

export const shareLink: typeof PhoneShare =
  'share' in navigator
    ? link =>
        navigator.share(link).then(
          () => true,
          // Somebody has changed his mind.
          error => error.name === 'AbortError',
        )
    : undefined
