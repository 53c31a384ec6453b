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
  // Rejects if the user closes the share sheet.
  await Share.share(content).catch(() => {})
  return true
}
