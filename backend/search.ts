import type { ProductCardItem } from '@/shared/goods/ProductFrame'
import { provinceOf } from './addresses'
import { type ArgumentOf, id, key, list, looseRecord, number, one, oneOf, paged, record, text } from './arguments'
import { isInAuction } from './auctions'
import { unitPrice } from './goodsRecords'
import { type Caller, type FieldsReadOf, flow, func, page } from './mall'
import { campaignCovers } from './promotions'
import { type Category, defaultDeliveryWay, type Item, priceOf, type Sku, stockOf } from './world/goods'

type Facet = { key: string | number; name: string }

export const searchArgs = looseRecord({
  pageNo: number.optional(),
  pageSize: number.optional(),
  addressId: id.optional(),
  keyword: text.optional(),
  shopId: id.optional(),
  shopIds: list(id).optional(),
  /** A selection of goods. All of them are returned, in this order. */
  shopItemIds: list(id).optional(),
  itemIds: list(id).optional(),
  frontCategoryId: id.optional(),
  brandIds: list(key).optional(),
  /** In the form "group:value". */
  attributes: list(text).optional(),
  specAttributes: list(record({ attrKey: text, gte: text.optional(), lte: text.optional() })).optional(),
  lowPrc: number.optional(),
  highPrc: number.optional(),
  itemSearchSortDict: oneOf('NEW_ITEM_DESC', 'PRICE_ASC', 'PRICE_DESC').optional(),
  campaignId: number.optional(),
  activityId: id.optional(),
  activityDesc: text.optional(),
  promotionRuleId: id.optional(),
})
type Query = ArgumentOf<typeof searchArgs>

/** Dimensions to filter by, with their labels. */
const measures = { '长度(mm)': 'length', '宽度(mm)': 'width', '厚度(mm)': 'height', '重量(kg)': 'weight' } as const

flow('b2b_item_ItemPrimaryAggSearchFlow', searchArgs, (query, caller) => {
  if (query.addressId) provinceOf(caller, { id: query.addressId })
  const picked = query.shopItemIds ?? query.itemIds
  if (picked) {
    const rows = picked.flatMap(key => caller.world.items.find(item => item.id === key) ?? [])
    return { entities: { data: rows.map(item => itemRow(item, caller)), total: rows.length } }
  }
  return search(query, caller)
})

const feed = { pageNo: number, pageSize: number, promotionRuleId: id.optional(), shopIds: list(id).optional() }

func('domain_trade2b_QueryDealerTopItemsFunc', feed, (query, caller) => {
  const rows = caller.world.items.toSorted((a, b) => b.sold - a.sold).slice(0, 60)
  return {
    entities: page(
      rows.map(item => itemRow(item, caller)),
      query,
    ),
  }
})

func('b2b_promotion_campaign_QueryPromotionMallItemSkuFunc', feed, (query, caller) => {
  const { promotionRuleId, ...rest } = query
  const covers = promotionRuleId
    ? campaignCovers(caller, promotionRuleId)
    : (item: Item) => caller.world.campaigns.promotions.some(rule => rule.covers(item))
  return search(rest, caller, covers)
})

const shopQuery = looseRecord({ shopName: text.optional(), page: record({ no: number, size: number }) })

func('b2b_item_FrontShopSearchFunc', shopQuery, ({ shopName, page: asked }, { world }) =>
  page(
    world.shops
      .filter(shop => matches(`${shop.siteName} ${shop.shopDscp}`, shopName))
      .map(shop => ({ id: shop.id, shopId: shop.id, siteName: shop.siteName, shopName: shop.siteName, logo: shop.shopLogo })),
    { queryParams: { page: asked } },
  ),
)

func('item2b_PagingSearchItemSuggestSOFunc', paged({ itemName: one(text) }), ({ itemName }, { world }) => ({
  data: world.items
    .filter(({ name }) => matches(name, itemName))
    .slice(0, 10)
    .map(item => ({ id: item.id, itemName: item.name })),
}))

export function listedPrice(item: Item, sku: Sku, caller: Caller) {
  const { world, visitor } = caller
  const way = isInAuction(item, world) ? 'PS' : defaultDeliveryWay(visitor?.role)
  return unitPrice(item, priceOf(sku, visitor?.role, way, provinceOf(caller)))
}

/** A product for lists and cards, with prices for this buyer and delivery region. */
export function itemRow(item: Item, caller: Caller) {
  const { world } = caller
  const provinceId = provinceOf(caller)
  const prices = item.skus.map(sku => listedPrice(item, sku, caller).value)
  const stock = item.skus.reduce((sum, sku) => sum + stockOf(item, sku, provinceId), 0)
  const lowPrc = { value: Math.min(...prices) }
  return {
    id: item.id,
    itemId: item.id,
    shopId: item.shopId,
    site: { id: item.shopId },
    name: item.name,
    itemName: item.name,
    mainImage: item.mainImage,
    advertise: item.advertise,
    lowPrc,
    highPrc: { value: Math.max(...prices) },
    salePrc: lowPrc,
    shopName: world.shops.find(shop => shop.id === item.shopId)?.siteName,
    shopType: 'B2B',
    commerceTypeDict: 'GENERAL_COMMERCE',
    initPurchase: item.minSaleQty > 1 ? item.minSaleQty : 0,
    inStock: stock,
    inventory: stock,
    availableQuantity: stock,
    defaultSkuId: item.skus[0]?.id,
  } satisfies FieldsReadOf<ProductCardItem>
}

/** Facets ignore the selected filters, so that further values can be selected. */
export function search(query: Query, caller: Caller, isIncluded: (item: Item) => boolean = () => true) {
  const { world } = caller
  const found = world.items.filter(item => isIncluded(item) && isAskedFor(item, query, caller))
  const rows = found.filter(item => passesFilters(item, query)).map(item => ({ item, row: itemRow(item, caller) }))
  const inRange = rows.filter(
    ({ row }) => row.highPrc.value >= (query.lowPrc ?? 0) && row.lowPrc.value <= (query.highPrc ?? Number.POSITIVE_INFINITY),
  )
  const order = orders[query.itemSearchSortDict ?? 'SOLD_DESC']
  return {
    entities: page(
      inRange.toSorted(order).map(({ row }) => row),
      query,
    ),
    ...facets(found, world.categories, query.frontCategoryId),
    chosen: [
      ...(query.brandIds ?? []).map(key => ({ type: 1, key, name: key })),
      ...(query.attributes ?? []).map(pair => ({ type: 2, key: pair.split(':')[0], name: pair.split(':')[1] })),
      ...categoryFacets(world.categories)
        .filter(({ key }) => key === query.frontCategoryId)
        .map(category => ({ type: 3, ...category })),
    ],
  }
}

type Row = { item: Item; row: ReturnType<typeof itemRow> }

const orders: Record<NonNullable<Query['itemSearchSortDict']> | 'SOLD_DESC', (a: Row, b: Row) => number> = {
  SOLD_DESC: (a, b) => b.item.sold - a.item.sold,
  NEW_ITEM_DESC: (a, b) => b.item.createdAt - a.item.createdAt,
  PRICE_ASC: (a, b) => a.row.lowPrc.value - b.row.lowPrc.value,
  PRICE_DESC: (a, b) => b.row.lowPrc.value - a.row.lowPrc.value,
}

function isAskedFor(item: Item, query: Query, { world }: Caller) {
  const shops = query.shopIds ?? (query.shopId ? [query.shopId] : [])
  const campaignId = query.campaignId ?? query.activityId
  const { coupons, otherCoupons, platform } = world.campaigns
  const campaign = [...coupons, ...otherCoupons, ...platform].find(known => known.id === campaignId)
  return (
    matches(`${item.name} ${pathOf(world.categories, item.categoryId)}`, query.keyword) &&
    (!shops.length || shops.includes(item.shopId)) &&
    (!query.frontCategoryId || String(item.categoryId).startsWith(String(query.frontCategoryId))) &&
    (!campaign || campaign.covers(item))
  )
}

/** Values of the same attribute widen the results, different attributes narrow them. */
function passesFilters(item: Item, { brandIds = [], attributes = [], specAttributes = [] }: Query) {
  const groups = [...new Set(attributes.map(pair => pair.split(':')[0]))]
  const pairs = new Set(item.skus.flatMap(sku => sku.attributes.map(({ attrKey, attrVal }) => `${attrKey}:${attrVal}`)))
  return (
    (!brandIds.length || brandIds.includes(item.brand)) &&
    groups.every(group => attributes.some(pair => pair.startsWith(`${group}:`) && pairs.has(pair))) &&
    specAttributes.every(({ attrKey, gte, lte }) => {
      const measure = Object.entries(measures).find(([name]) => name === attrKey)?.[1]
      return (
        !measure ||
        (item.measures[measure] >= Number(gte || 0) && item.measures[measure] <= Number(lte || Number.POSITIVE_INFINITY))
      )
    })
  )
}

/** Only categories with goods, plus the selected one. */
function facets(items: Item[], categories: Category[], asked?: number) {
  const attributes = new Map<string, Set<string>>()
  for (const { attrKey, attrVal } of items.flatMap(({ skus }) => skus.flatMap(sku => sku.attributes))) {
    attributes.set(attrKey, (attributes.get(attrKey) ?? new Set()).add(attrVal))
  }
  const present = new Set(items.map(({ categoryId }) => categoryId))
  return {
    brands: [...new Set(items.map(({ brand }) => brand))].map((brand): Facet => ({ key: brand, name: brand })),
    frontCategories: categoryFacets(categories).filter(({ key }) => present.has(Number(key)) || key === asked),
    attributes: [...attributes]
      .slice(0, 8)
      .map(([group, values]) => ({ group, nameAndCounts: [...values].map(name => ({ name })) })),
    spec: Object.keys(measures).map(name => ({ name })),
  }
}

const categoryFacets = (categories: Category[]): Facet[] =>
  categories.flatMap(({ id, name, children }) => [{ key: id, name }, ...categoryFacets(children)])

/** Names of a category and its ancestors. */
const pathOf = (categories: Category[], id: number): string =>
  categories
    .filter(category => String(id).startsWith(String(category.id)))
    .map(({ name, children }) => `${name} ${pathOf(children, id)}`)
    .join('')

/** All words must match. */
const matches = (text: string, words = '') =>
  words
    .toLowerCase()
    .split(/\s+/)
    .every(word => text.toLowerCase().includes(word))
