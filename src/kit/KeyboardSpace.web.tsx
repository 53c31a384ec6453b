import type { ReactNode } from 'react'

/** Browsers bring a field into view themselves. */
export const KeyboardSpace = ({ children }: { whileTyping?: boolean; children: ReactNode }) => children
