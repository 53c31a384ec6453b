import type { shareLink as PhoneShare } from './shareLink'

export const shareLink: typeof PhoneShare = 'share' in navigator ? link => void navigator.share(link).catch(() => {}) : undefined
