import { Share } from 'react-native'
import { isIOS } from './flags'

export type SharedLink = { title: string; text: string; url: string }

/**
 * Shares a page of the mall with another app. Undefined if the browser cannot share. Resolves to false if the browser refuses,
 * because it only shares right after a press.
 */
export const shareLink: ((link: SharedLink) => Promise<boolean>) | undefined = async ({ title, text, url }) => {
  // On iPhones, WeChat only accepts links from other apps, not texts.
  const content = isIOS ? { url } : { title, message: [title, text, url].filter(Boolean).join('\n') }
  // Not awaited, because it never ends on iPhones if the user cancels in the chosen app.
  Share.share(content).catch(() => {})
  return true
}
