import { type Caller, flow, func, get, getOrPost, refuse } from './mall'
import { itemRow } from './search'
import { type Design, shopDesigns, siteDesigns } from './world/designs'
import type { Category } from './world/goods'

getOrPost('/api/design/page/list', (_, caller) =>
  Object.entries(designsFor(caller)).map(([path, { title }]) => ({ path, title, name: title, isIndex: path === '/index' })),
)

type DesignQuery = { path: string; owner?: string; addressId?: number }

getOrPost('/api/design/page/design-data', ({ path, owner, addressId }: DesignQuery, caller) => {
  const { world } = caller
  const pathname = path.split('?')[0] ?? ''
  const shop = world.shops.find(({ id }) => id === Number(owner))
  const design = shop ? shopDesigns(world, shop)[pathname.split('/')[3] ?? ''] : designsFor(caller, addressId)[pathname]
  return design ? designData(design) : refuse('页面未装修', 'design.page.missing', 404)
})

get('/api/design/site/:id/design-data', (_, { origin }) => ({ site: { domain: new URL(origin).hostname } }))

type Schedule = { launchScheduleId?: string }

get('/api/vantle/placementPlan/info', ({ launchScheduleId }: Schedule) => ({
  imageList: [
    { imageUrl: '/pictures/banner/renew.svg', linkUrl: '/promo/renew', title: '建材焕新季' },
    { imageUrl: '/pictures/banner/water.svg', linkUrl: '/promo/water' },
  ],
  newsList: launchScheduleId
    ? [
        { content: '建材焕新季：全场满2000减150', linkUrl: '/promo/renew', iconUrl: '/pictures/goods/bucket-7-0-0.svg' },
        { content: '华北地区支持大车整车直发工地', linkUrl: '/promo/bulk', iconUrl: '/pictures/goods/sack-6-0-0.svg' },
        { content: '本月新增24款新品，欢迎选购', linkUrl: '/promo/fresh', iconUrl: '/pictures/goods/tile-3-0-0.svg' },
      ]
    : [],
}))

// Categories

flow('b2b_item_QueryPlatformFrontCategoryTreeFlow', (_, { world }) =>
  world.categories.map((category, index) => ({
    ...category,
    carousel: index % 3 ? undefined : [{ src: '/pictures/banner/renew.svg', link: '/promo/renew' }],
  })),
)

/** Only what the shop sells. */
flow('b2b_item_QueryShopFrontCategoryTreeFlow', ({ shopId }: { shopId: number | string }, { world }) => {
  const sold = new Set(world.items.filter(item => item.shopId === Number(shopId)).map(({ categoryId }) => categoryId))
  const prune = (categories: Category[]): Category[] =>
    categories
      .map(category => ({ ...category, children: prune(category.children) }))
      .filter(({ id, children }) => children.length || sold.has(id))
  return prune(world.categories)
})

flow('b2b_item_QueryMerchantShopByIdFlow', ({ id }: { id: number | string }, { world }) => {
  return world.shops.find(shop => shop.id === Number(id)) ?? refuse('店铺不存在')
})

// Recommendations

type Recommendation = {
  itemSize?: { value: number }
  category?: { id: { value: number } }
  addressId?: number
  itemGroup?: { recommendTypeDict: { value: string } }
}

for (const name of ['b2b_item_QueryRecommendByRecommendTypeFunc', 'b2b_item_QueryRecommendByCategoryIdFunc']) {
  func(name, ({ itemSize, category, itemGroup, addressId }: Recommendation, caller) => {
    const { items, shops } = caller.world
    const group = category ? String(category.id.value) : ''
    const start = (itemGroup?.recommendTypeDict.value.length ?? 0) * 7
    const rows = items.filter(({ categoryId }) => String(categoryId).startsWith(group)).toSorted((a, b) => b.sold - a.sold)
    return {
      itemGroupDetailBOList: rows.slice(start, start + (itemSize?.value ?? 12)).map(item => ({
        item: itemRow(item, caller, addressId),
        shop: { id: item.shopId, siteName: shops.find(({ id }) => id === item.shopId)?.siteName },
      })),
    }
  })
}

const designsFor = (caller: Caller, addressId?: number) => siteDesigns(caller.world, item => itemRow(item, caller, addressId))

/** One container holding the widgets, as the page designer saves it. */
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
