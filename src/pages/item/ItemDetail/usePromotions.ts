import { useEffect, useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { useRecord } from '@/shared/reading/useRecord'
import { isDistributor } from '@/vocabulary/roles'
import { getPromotionList, type PromotionQuery } from '../service'

/** Promotions of a SKU for dealers. They load separately from the offer. */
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
    const timer = setTimeout(() => setWaited(true), MAX_WAIT)
    return () => clearTimeout(timer)
  }, [loading])

  /** `isAwaited`: the page waits a moment for the promotions to avoid a layout shift. */
  return { ...promotions, isAwaited: loading && !data && !hasWaited }
}

/** Milliseconds. */
const MAX_WAIT = 500
