import { useEffect, useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { useRecord } from '@/shared/reading/useRecord'
import { isDistributor } from '@/vocabulary/roles'
import { getPromotionList, type PromotionQuery } from '../service'

/** What dealers get off a SKU. The mall works it out by itself, and it stands above much of the page. */
export function usePromotions(query: PromotionQuery) {
  const { role } = useCommonData()
  const isKnown = !!query.skuId && !!query.shopId && !!query.addressId
  const promotions = useRecord({
    getData: getPromotionList,
    args: query,
    enabled: isDistributor(role) && isKnown,
    keepsFormer: true,
  })
  const { data, loading } = promotions
  const [hasWaited, setWaited] = useState(false)
  useEffect(() => {
    if (!loading) return
    const timer = setTimeout(() => setWaited(true), PATIENCE)
    return () => clearTimeout(timer)
  }, [loading])

  /** `isAwaited`: the page waits for them, so that nothing moves when they come, but not for long. */
  return { ...promotions, isAwaited: loading && !data && !hasWaited }
}

/** Milliseconds. */
const PATIENCE = 500
