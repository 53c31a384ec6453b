import type { ReactNode } from 'react'

/** Browsers scroll a focused field into view themselves. */
export const KeyboardSpace = ({ children }: { whileTyping?: boolean; children: ReactNode }) => children
