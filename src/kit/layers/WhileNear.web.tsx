import { type ReactNode, use } from 'react'
import { PageDepth } from './PageDepth'

/**
 * Lets its content go while the page lies far below, for the sake of memory. For content that only draws what it is given:
 * what somebody has typed or chosen inside would be lost.
 */
export const WhileNear = ({ children }: { children: ReactNode }) => use(PageDepth) === 'near' && children
