import type { ReactNode } from 'react'
import { Boundary } from '@/kit/Boundary'
import { FailureNotice } from './FailureNotice'

/** Shows an error message with a retry button if its content fails to render. The rest of the app keeps working. */
export const PageBoundary = ({ children }: { children: ReactNode }) => (
  <Boundary fallback={retry => <FailureNotice onRetry={retry} />}>{children}</Boundary>
)
