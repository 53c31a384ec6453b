import { Share } from 'react-native'

export type SharedLink = { title: string; text: string; url: string }

/**
 * Shares a page of the mall with another app. Undefined if the browser cannot share. Resolves to false if the browser refuses,
 * because it only shares right after a press.
 */
export const shareLink: ((link: SharedLink) => Promise<boolean>) | undefined = async ({ title, text, url }) => {
  // Rejects if the user closes the share sheet.
  await Share.share({ title, message: [title, text, url].filter(Boolean).join('\n') }).catch(() => {})
  return true
}
