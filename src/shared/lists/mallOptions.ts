import { func, loadData, newestFirst, type Paged, pagedQuery, rowsOf } from '@/core/operations'

/** Options for a shop filter: `{ key: 'shopId', label: '店铺', kind: 'choice', options: getShopOptions }`. */
export async function getShopOptions() {
  const answer = await loadData<Paged<{ id: number; shopName?: string }>>({
    modelKey: 'md2b_ShopBO',
    viewKey: 'trade2b_DeliveryGoodsLineBO_MerchantDeliveryGoodsLineList',
    singleResult: false,
    search: { queryParams: { ...pagedQuery({ pageSize: 100 }, newestFirst, ['id', 'shopName']).queryParams, fuzzyValue: '' } },
  })
  return rowsOf(answer).map(({ id, shopName = '-' }) => ({ value: id, label: shopName }))
}

export async function getPromotionOptions() {
  const answer = await func<Paged<{ id: number; promotionCampaignName?: string }>>(
    'b2b_promotion_campaign_PagingPromotionCampaignFunc',
    pagedQuery({ pageSize: 100 }),
  )
  return rowsOf(answer).map(({ id, promotionCampaignName = '-' }) => ({ value: id, label: promotionCampaignName }))
}
