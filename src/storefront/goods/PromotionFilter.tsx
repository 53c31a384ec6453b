import { useState } from 'react'
import { View } from 'react-native'
import type { FilterField } from '@/shared/lists/filterFields'
import { getPromotionOptions, getShopOptions } from '@/shared/lists/mallOptions'
import { SearchFilterBar } from '@/shared/lists/SearchFilterBar'
import MultiProduct from './MultiProduct'

type Filter = { promotionRuleId?: string; shopIds?: (string | number)[] }

/** The products of all promotions, with filters for promotion and shop. */
export default function PromotionFilter() {
  const [filter, setFilter] = useState<Filter>({})
  return (
    <View>
      <SearchFilterBar<Filter> filter={{ fields, by: filter, change: setFilter, reset: () => setFilter({}) }} />
      <MultiProduct {...filter} designContext={{ titleText: '活动商品', source: 'getPromotionProductList' }} />
    </View>
  )
}

const fields: FilterField<Filter>[] = [
  { key: 'promotionRuleId', label: '促销活动', kind: 'choice', options: getPromotionOptions, as: String },
  { key: 'shopIds', label: '店铺', kind: 'choice', options: getShopOptions, as: id => [id] },
]
