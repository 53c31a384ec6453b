import { Share } from 'react-native'

export type SharedLink = { title: string; text: string; url: string }

/**
 * Hands a page of the mall to another app of the phone. Absent where a browser cannot; false where it does not want to:
 * it may only right after a press.
 */
export const shareLink: ((link: SharedLink) => Promise<boolean>) | undefined = async ({ title, text, url }) => {
  // The phone's sheet rejects when somebody changes their mind.
  await Share.share({ title, message: [title, text, url].filter(Boolean).join('\n') }).catch(() => {})
  return true
}
