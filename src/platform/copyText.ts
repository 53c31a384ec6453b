import { setStringAsync } from 'expo-clipboard'

/** Puts a text on the clipboard. False where the system refuses. */
export const copyText = (text: string) => setStringAsync(text).catch(() => false)
