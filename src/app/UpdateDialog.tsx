import { lazy, type ReactNode, Suspense } from 'react'
import { useCommonData } from '@/core/commonData'
import { ErrorBoundary } from '@/kit/ErrorBoundary'

const UpdateNotice = lazy(() => import('./UpdateNotice'))

/** Shows a notice above the app if the backend announces a newer version. */
export function UpdateDialog({ children }: { children?: ReactNode }) {
  const { appUpdate = {} } = useCommonData()
  return (
    <>
      {children}
      {Object.keys(appUpdate).length > 0 && (
        <ErrorBoundary>
          <Suspense>
            <UpdateNotice />
          </Suspense>
        </ErrorBoundary>
      )}
    </>
  )
}
