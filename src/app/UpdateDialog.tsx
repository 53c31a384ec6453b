import { lazy, type ReactNode, Suspense } from 'react'
import { useCommonData } from '@/core/commonData'
import { Boundary } from '@/kit/Boundary'

const UpdateNotice = lazy(() => import('./UpdateNotice'))

/** Above the whole client stands what there is to say about newer versions, once the mall has told of one. */
export function UpdateDialog({ children }: { children?: ReactNode }) {
  const { appUpdate = {} } = useCommonData()
  return (
    <>
      {children}
      {Object.keys(appUpdate).length > 0 && (
        <Boundary>
          <Suspense>
            <UpdateNotice />
          </Suspense>
        </Boundary>
      )}
    </>
  )
}
