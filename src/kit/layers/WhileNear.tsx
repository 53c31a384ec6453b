import type { ReactNode } from 'react'

/** Phones lay out the pages below as well, which would shrink and lose their place: there only a `Room` lets its content go. */
export const WhileNear = ({ children }: { children: ReactNode }) => children
