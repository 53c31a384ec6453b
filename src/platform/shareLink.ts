import { Share } from 'react-native'

export type SharedLink = { title: string; text: string; url: string }

/** Hands a page of the mall to another app of the phone. Absent where a browser cannot. */
export const shareLink: ((link: SharedLink) => void) | undefined = ({ title, text, url }) => {
  // The phone's sheet rejects when somebody changes their mind.
  Share.share({ title, message: [title, text, url].filter(Boolean).join('\n') }).catch(() => {})
}
