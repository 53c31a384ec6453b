import { commonData } from '@/core/commonData'
import { getEnvAsync } from '@/core/environment'
import { readLink } from '@/core/links'
import { flow, func, type PageQuery } from '@/core/operations'
import { fetchText, request } from '@/core/request'
import { addressSynced } from '@/shared/addresses/deliveryPlace'
import type { ProductCardItem } from '@/shared/goods/ProductFrame'

/** A product in a search response. Some responses nest the product's fields in `item`. */
export type ProductRow = ProductCardItem & {
  item?: ProductCardItem & { inventory?: number }
  site?: { id?: number }
  inventory?: number
}
type Answer = { entities?: Products; data?: ProductRow[] }
type Products = { data?: ProductRow[]; total?: number }

/** Loads the products selected by the page designer. */
export async function getPickedProducts(ids: number[]) {
  await addressSynced()
  const answer = await flow<Answer>('b2b_item_ItemPrimaryAggSearchFlow', { shopItemIds: ids, pageSize: ids.length })
  return answer?.entities?.data ?? []
}

export type FeedQuery = PageQuery & { promotionRuleId?: number | string; shopIds?: (number | string)[] }

/** The sources of a product feed, by their names in designs. */
const sources: Record<string, (query: FeedQuery, link: string) => Promise<Answer | undefined>> = {
  getDealerTopProductList: query => func('domain_trade2b_QueryDealerTopItemsFunc', query),
  getProductList: query =>
    flow('b2b_item_ItemPrimaryAggSearchFlow', {
      ...query,
      addressId: commonData().deliveryAddress?.id ?? 0,
    }),
  getPromotionProductList: query => func('b2b_promotion_campaign_QueryPromotionMallItemSkuFunc', query),
  custom: postTo,
}

export const isFeedSource = (source = '') => Object.hasOwn(sources, source)

export async function getFeed(source: string, link: string, query: FeedQuery) {
  const answer = await sources[source]?.(query, link)
  return { data: answer?.entities?.data ?? answer?.data ?? [], total: answer?.entities?.total ?? 0 }
}

/** Designs may contain any address. Requests to other sites omit credentials, and on the backend only operations are allowed. */
async function postTo(query: FeedQuery, address: string): Promise<Answer | undefined> {
  const link = readLink(address, (await getEnvAsync()).host)
  if (link.kind === 'own') return isOperation.test(link.path) ? request(link.path, { method: 'POST', data: [query] }) : undefined
  if (link.kind === 'unreadable') return undefined
  const { text } = await fetchText(link.url, {
    method: 'POST',
    credentials: 'omit',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify([query]),
  })
  const { data }: { data?: Answer | null } = JSON.parse(text)
  return data ?? undefined
}

const isOperation = /^\/api\/orvane\/\w+\/\w+(\?|$)/

/** Recommendations for a type of page. */
export async function getProductsByTarget(type: string, count: number) {
  await addressSynced()
  return toCards(
    await func<Recommended>('b2b_item_QueryRecommendByRecommendTypeFunc', {
      itemSize: { value: count },
      itemGroup: { recommendTypeDict: { value: type } },
    }),
  )
}

/** A manually curated group of recommendations. */
export async function getProductsByGroupId({ recommendId, itemSize }: { recommendId: number; itemSize: number }) {
  await addressSynced()
  return toCards(
    await func<Recommended>('b2b_item_QueryRecommendByCategoryIdFunc', {
      itemSize: { value: itemSize },
      category: { id: { value: recommendId } },
    }),
  )
}

/** Products of the same category. */
export async function getProductsLike({ categoryId, itemId }: { categoryId?: number; itemId: number }) {
  if (!categoryId) return []
  const query = { category: { id: { value: categoryId } }, id: { value: itemId } }
  return toCards(await flow<Recommended>('b2b_item_QueryRecommendByCategoryFlow', query))
}

const toCards = (answer?: Recommended): ProductCardItem[] =>
  (answer?.itemGroupDetailBOList ?? []).map(({ item, shop }) => ({
    ...item,
    itemId: item.id,
    shopId: shop?.id ?? item.site?.id,
    shopName: shop?.siteName,
  }))

type Recommended = {
  itemGroupDetailBOList?: {
    item: ProductCardItem & { site?: { id?: number } }
    shop?: { id?: number; siteName?: string }
  }[]
}
