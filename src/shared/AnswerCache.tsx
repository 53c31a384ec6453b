import { type ReactNode, useEffect, useRef } from 'react'
import { type CommonDataEntries, useCommonData } from '@/core/commonData'

/**
 * What pages have read belongs to who asked: when somebody signs in or out it is forgotten, and every page asks again as
 * soon as it is in view.
 */
export function AnswerCache({ children }: { children?: ReactNode }) {
  const { user, cartCount, refresh } = useCommonData()
  const asker = useRef<CommonDataEntries['user']>(undefined)
  useEffect(() => {
    const before = asker.current
    asker.current = user
    if (!before || !user || before.id === user.id) return
    forgetAnswers()
    if (cartCount !== undefined) refresh('cartCount')
    if (!user.id) refresh('preOrderCommonData', current => ({ ...current, selectedAddress: undefined }))
  }, [user])

  return children
}

/** The cache comes with the first page that reads: the home page stands without it. */
async function forgetAnswers() {
  const { queryClient } = await import('./queryClient')
  for (const query of queryClient.getQueryCache().getAll()) query.reset()
}
