import { addresses } from './addresses'
import { type Caller, flow, func, type PageQuery, page } from './mall'
import { type Category, type Item, priceOf, stockOf } from './world/goods'

type Facet = { key: string | number; name: string }
type Query = PageQuery & {
  addressId?: number
  keyword?: string
  shopId?: number | string
  shopIds?: (number | string)[]
  /** Picked goods: all of them are answered, in this order. */
  shopItemIds?: (number | string)[]
  itemIds?: (number | string)[]
  frontCategoryId?: number | string
  brandIds?: string[]
  /** "group:value" each. */
  attributes?: string[]
  specAttributes?: { attrKey: string; gte?: string; lte?: string }[]
  lowPrc?: number
  highPrc?: number
  itemSearchSortDict?: 'NEW_ITEM_DESC' | 'PRICE_ASC' | 'PRICE_DESC'
  campaignId?: number
  activityId?: number
  promotionRuleId?: number | string
}

/** Measures that a buyer can limit, under the names shown. */
const measures = { '长度(mm)': 'length', '宽度(mm)': 'width', '厚度(mm)': 'height', '重量(kg)': 'weight' } as const

flow('b2b_item_ItemPrimaryAggSearchFlow', (query: Query = {}, caller) => {
  const picked = query.shopItemIds ?? query.itemIds
  if (picked) {
    const rows = picked.flatMap(id => caller.world.items.find(item => item.id === Number(id)) ?? [])
    return { entities: { data: rows.map(item => itemRow(item, caller, query.addressId)), total: rows.length } }
  }
  return search(query, caller)
})

func('domain_trade2b_QueryDealerTopItemsFunc', (query: Query, caller) => {
  const rows = caller.world.items.toSorted((a, b) => b.sold - a.sold).slice(0, 60)
  return {
    entities: page(
      rows.map(item => itemRow(item, caller)),
      query,
    ),
  }
})

func('b2b_promotion_campaign_QueryPromotionMallItemSkuFunc', (query: Query, caller) => {
  const rules = caller.world.campaigns.promotions.filter(
    ({ id }) => !query.promotionRuleId || id === Number(query.promotionRuleId),
  )
  return search({ ...query, promotionRuleId: undefined }, caller, item => rules.some(rule => rule.covers(item)))
})

type ShopQuery = { shopName?: string; page?: { no: number; size: number } }

/** Sent with or without the platform's list around it. */
func('b2b_item_FrontShopSearchFunc', ({ shopName = '', page: asked }: ShopQuery, { world }) =>
  page(
    world.shops
      .filter(shop => matches(`${shop.siteName} ${shop.shopDscp}`, shopName))
      .map(({ id, siteName, shopLogo }) => ({ id, shopId: id, siteName, shopName: siteName, logo: shopLogo })),
    { queryParams: { page: asked } },
  ),
)

func('item2b_PagingSearchItemSuggestSOFunc', ({ itemName }: { itemName: { value: string } }, { world }) => ({
  data: world.items
    .filter(({ name }) => matches(name, itemName.value))
    .slice(0, 10)
    .map(({ id, name }) => ({ id, itemName: name })),
}))

/** A product as lists and cards show it, at this caller's prices, sent to one of his addresses or to the default one. */
export function itemRow(item: Item, { world, visitor }: Caller, addressId?: number) {
  const own = addresses(world).filter(({ entityId }) => entityId === visitor?.entity.entityId)
  const address = own.find(({ id }) => id === Number(addressId)) ?? own.find(({ isDefault }) => isDefault)
  const provinceId = address?.districtList[0]?.id
  const prices = item.skus.map(sku => priceOf(sku, visitor?.role, 'PS', provinceId))
  const stock = item.isFrozen ? 0 : item.skus.reduce((sum, sku) => sum + stockOf(sku, provinceId), 0)
  const lowPrc = { value: Math.min(...prices) }
  return {
    id: item.id,
    itemId: item.id,
    shopId: item.shopId,
    site: { id: item.shopId },
    itemName: item.name,
    mainImage: item.mainImage,
    advertise: item.advertise,
    lowPrc,
    highPrc: { value: Math.max(...prices) },
    salePrc: lowPrc,
    shopName: world.shops.find(({ id }) => id === item.shopId)?.siteName,
    shopType: 'B2B',
    commerceTypeDict: 'GENERAL_COMMERCE',
    initPurchase: item.minSaleQty > 1 ? item.minSaleQty : 0,
    inStock: stock,
    inventory: stock,
    availableQuantity: stock,
    defaultSkuId: item.skus[0]?.id,
  }
}

/** Facets come from what the words, the shop and the category find, so that a second choice stays possible. */
function search(query: Query, caller: Caller, isIncluded: (item: Item) => boolean = () => true) {
  const { world } = caller
  const found = world.items.filter(item => isIncluded(item) && isAskedFor(item, query, caller))
  const rows = found
    .filter(item => passesFilters(item, query))
    .map(item => ({ item, row: itemRow(item, caller, query.addressId) }))
  const inRange = rows.filter(
    ({ row }) => row.highPrc.value >= (query.lowPrc ?? 0) && row.lowPrc.value <= (query.highPrc ?? Number.POSITIVE_INFINITY),
  )
  const order = orders[query.itemSearchSortDict ?? 'SOLD_DESC']
  return {
    entities: page(
      inRange.toSorted(order).map(({ row }) => row),
      query,
    ),
    ...facets(found, world.categories),
    chosen: [
      ...(query.brandIds ?? []).map(key => ({ type: 1, key, name: key })),
      ...(query.attributes ?? []).map(pair => ({ type: 2, key: pair.split(':')[0], name: pair.split(':')[1] })),
      ...categoryFacets(world.categories)
        .filter(({ key }) => key === Number(query.frontCategoryId))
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
  const campaignId = Number(query.campaignId ?? query.activityId ?? 0)
  const campaign = [...world.campaigns.coupons, ...world.campaigns.platform].find(({ id }) => id === campaignId)
  return (
    matches(`${item.name} ${pathOf(world.categories, item.categoryId)}`, query.keyword) &&
    (!shops.length || shops.some(id => Number(id) === item.shopId)) &&
    (!query.frontCategoryId || String(item.categoryId).startsWith(String(query.frontCategoryId))) &&
    (!campaign || campaign.covers(item))
  )
}

/** Values of one attribute widen the choice, different attributes narrow it. */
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

function facets(items: Item[], categories: Category[]) {
  const attributes = new Map<string, Set<string>>()
  for (const { attrKey, attrVal } of items.flatMap(({ skus }) => skus.flatMap(sku => sku.attributes))) {
    attributes.set(attrKey, (attributes.get(attrKey) ?? new Set()).add(attrVal))
  }
  const present = new Set(items.map(({ categoryId }) => categoryId))
  return {
    brands: [...new Set(items.map(({ brand }) => brand))].map((brand): Facet => ({ key: brand, name: brand })),
    frontCategories: categoryFacets(categories).filter(({ key }) => present.has(Number(key))),
    attributes: [...attributes]
      .slice(0, 8)
      .map(([group, values]) => ({ group, nameAndCounts: [...values].map(name => ({ name })) })),
    spec: Object.keys(measures).map(name => ({ name })),
  }
}

const categoryFacets = (categories: Category[]): Facet[] =>
  categories.flatMap(({ id, name, children }) => [{ key: id, name }, ...categoryFacets(children)])

/** Names of a category and all above it. */
const pathOf = (categories: Category[], id: number): string =>
  categories
    .filter(category => String(id).startsWith(String(category.id)))
    .map(({ name, children }) => `${name} ${pathOf(children, id)}`)
    .join('')

/** Every word must occur. */
const matches = (text: string, words = '') =>
  words
    .toLowerCase()
    .split(/\s+/)
    .every(word => text.toLowerCase().includes(word))
