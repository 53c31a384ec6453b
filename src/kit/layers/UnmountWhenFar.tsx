import type { ReactNode } from 'react'

/**
 * Phones lay out hidden pages as well. Without their content, these would shrink and lose their scroll position, so phones need a
 * `PlaceholderWhenFar` instead.
 */
export const UnmountWhenFar = ({ children }: { children: ReactNode }) => children
