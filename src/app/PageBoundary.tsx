import type { ReactNode } from 'react'
import { ErrorBoundary } from '@/kit/ErrorBoundary'
import { FailureNotice } from './FailureNotice'

/** Shows an error message with a retry button if its content fails to render. The rest of the app keeps working. */
export const PageBoundary = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary fallback={retry => <FailureNotice onRetry={retry} />}>{children}</ErrorBoundary>
)
