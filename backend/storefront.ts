import { id, number, one, oneOf, record, text } from './arguments'
import { type Caller, flow, func, get, refuse } from './mall'
import { itemRow } from './search'
import { type Design, shopDesigns, siteDesigns } from './world/designs'
import type { Category, Item } from './world/goods'

const site = { host: text.optional(), owner: id.optional(), appType: text.optional(), namespace: text.optional() }

get('/api/design/page/list', site, (_, caller) =>
  Object.entries(designsFor(caller)).map(([path, { title }]) => ({ path, title, name: title, isIndex: path === '/index' })),
)

/** `owner` is the id of the shop, for the pages of a shop. */
const design = { host: text, appType: text, path: text, release: id, parts: text, owner: id.optional() }

get('/api/design/page/design-data', design, ({ path, owner }, caller) => {
  const { world } = caller
  const pathname = path.split('?')[0] ?? ''
  const shop = world.shops.find(known => known.id === owner)
  const found = shop ? shopDesigns(world, shop)[pathname.split('/')[3] ?? ''] : designsFor(caller)[pathname]
  return found ? designData(found) : refuse('页面不存在或已下线', 'design.page.missing', 404)
})

get('/api/design/site/:id/design-data', { id }, (_, { origin }) => ({ site: { domain: new URL(origin).hostname } }))

const schedule = { launchScheduleId: id.optional(), _DESIGN_MODE_: text.optional() }

get('/api/vantle/placementPlan/info', schedule, ({ launchScheduleId }) => ({
  imageList: [
    { imageUrl: '/pictures/banner/renew.svg', linkUrl: '/promo/renew', title: '建材焕新季' },
    { imageUrl: '/pictures/banner/water.svg', linkUrl: '/promo/water' },
  ],
  newsList: launchScheduleId
    ? [
        { content: '建材焕新季：全场满2000减150', linkUrl: '/promo/renew', iconUrl: '/pictures/goods/bucket-7-0-0.webp' },
        {
          content: '送到哪里？选好收货地点，看当地的价格和库存',
          linkUrl: '/poi/picker',
          iconUrl: '/pictures/goods/bucket-7-0-0.webp',
        },
        { content: '华北地区支持大车整车直发工地', linkUrl: '/promo/bulk', iconUrl: '/pictures/goods/sack-6-0-0.webp' },
        { content: '本月新增24款新品，欢迎选购', linkUrl: '/promo/fresh', iconUrl: '/pictures/goods/tile-3-0-0.webp' },
      ]
    : [],
}))

// Categories

flow('b2b_item_QueryPlatformFrontCategoryTreeFlow', {}, (_, { world }) =>
  world.categories.map((category, index) => ({
    ...category,
    carousel: index % 3 ? undefined : [{ src: '/pictures/banner/renew.svg', link: '/promo/renew' }],
  })),
)

/** Only categories with goods of the shop. */
flow('b2b_item_QueryShopFrontCategoryTreeFlow', { shopId: id }, ({ shopId }, { world }) => {
  const sold = new Set(world.items.filter(item => item.shopId === shopId).map(({ categoryId }) => categoryId))
  const prune = (categories: Category[]): Category[] =>
    categories
      .map(category => ({ ...category, children: prune(category.children) }))
      .filter(category => category.children.length || sold.has(category.id))
  return prune(world.categories)
})

flow('b2b_item_QueryMerchantShopByIdFlow', { id }, (asked, { world }) => {
  return world.shops.find(shop => shop.id === asked.id) ?? refuse('店铺不存在')
})

// Recommendations

const itemSize = one(number)
const group = record({ recommendTypeDict: one(oneOf('shopping_car', 'my', 'pay_result', 'ORDER', 'ITEM_DETAIL', 'HOME')) })

func('b2b_item_QueryRecommendByRecommendTypeFunc', { itemSize, itemGroup: group }, ({ itemGroup, ...query }, caller) => {
  const start = itemGroup.recommendTypeDict.length * 7
  return recommendItems(caller.world.items, start, query.itemSize, caller)
})

const category = record({ id: one(id) })

func('b2b_item_QueryRecommendByCategoryIdFunc', { itemSize, category }, (query, caller) =>
  recommendItems(itemsIn(query.category.id, caller), 0, query.itemSize, caller),
)

/** Similar items. */
flow('b2b_item_QueryRecommendByCategoryFlow', { category, id: one(id) }, (query, caller) => {
  const others = itemsIn(query.category.id, caller).filter(item => item.id !== query.id)
  return recommendItems(others, 0, 10, caller)
})

const itemsIn = (categoryId: number, { world }: Caller) =>
  world.items.filter(item => String(item.categoryId).startsWith(String(categoryId)))

const recommendItems = (items: Item[], start: number, count: number, caller: Caller) => ({
  itemGroupDetailBOList: items
    .toSorted((a, b) => b.sold - a.sold)
    .slice(start, start + count)
    .map(item => ({
      item: itemRow(item, caller),
      shop: { id: item.shopId, siteName: caller.world.shops.find(shop => shop.id === item.shopId)?.siteName },
    })),
})

const designsFor = (caller: Caller) => siteDesigns(caller.world, item => itemRow(item, caller))

/** A container with the widgets, as saved by the page designer. */
function designData({ title, widgets }: Design) {
  const nodes = widgets.map(({ path, config, data }, index) => ({
    id: `widget-${index + 1}`,
    type: 'component',
    path,
    config,
    data,
  }))
  const root = { id: 'page', type: 'container', config: {}, childIds: nodes.map(({ id }) => id) }
  return {
    designData: { body: JSON.stringify([root, ...nodes.map(({ data, ...node }) => node)]) },
    serviceData: Object.fromEntries(nodes.filter(({ data }) => data).map(({ id, data }) => [id, { _DATA_: data }])),
    page: { title, name: title },
  }
}
