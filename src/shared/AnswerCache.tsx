import { QueryClientProvider } from '@tanstack/react-query'
import { type ReactNode, useEffect, useRef } from 'react'
import { type CommonDataEntries, useCommonData } from '@/core/commonData'
import { queryClient } from './queryClient'

/**
 * Holds what pages have read. It belongs to who asked: when somebody signs in or out it is forgotten, and every page
 * asks again as soon as it is in view.
 */
export function AnswerCache({ children }: { children?: ReactNode }) {
  const { user, cartCount, refresh } = useCommonData()
  const asker = useRef<CommonDataEntries['user']>(undefined)
  useEffect(() => {
    const before = asker.current
    asker.current = user
    if (!before || !user || before.id === user.id) return
    for (const query of queryClient.getQueryCache().getAll()) query.reset()
    if (cartCount !== undefined) refresh('cartCount')
    if (!user.id) refresh('preOrderCommonData', current => ({ ...current, selectedAddress: undefined }))
  }, [user])

  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
}
