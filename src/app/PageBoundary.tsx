import type { ReactNode } from 'react'
import { Boundary } from '@/kit/Boundary'
import { FailureNotice } from './FailureNotice'

/** What fails while it is drawn says so and offers to try again; the rest of the client goes on. */
export const PageBoundary = ({ children }: { children: ReactNode }) => (
  <Boundary instead={retry => <FailureNotice onRetry={retry} />}>{children}</Boundary>
)
