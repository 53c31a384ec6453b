import { type ReactNode, use } from 'react'
import { PageDepth } from './PageDepth'

/**
 * Unmounts its content while the page lies deep in the stack, to save memory. Only for stateless content: text typed or options
 * selected inside would be lost.
 */
export const UnmountWhenFar = ({ children }: { children: ReactNode }) => use(PageDepth) === 'near' && children
