import type { Category, Item } from './goods'
import type { Shop } from './shops'

/** A designed page: its widgets and their settings. */
export type Design = { title: string; widgets: Widget[] }
type Widget = { path: string; config: object; data?: unknown }

type Goods = { items: Item[]; categories: Category[] }

const widget = (name: string, config: object = {}, data?: unknown): Widget => ({ path: `design/${name}`, config, data })
const inset = { marginLeft: '12px', marginRight: '12px' }
const gap = { ...inset, marginTop: '8px' }
const card = { ...gap, borderRadius: '8px', overflow: 'hidden' }
/** Card with icon links. */
const entries = { __styles: card, margin: 12, bgSelBtn: 'bgColor', bgColor: '#ffffff', textColor: '#2a2f36' }
const banner = (name: string) => `/pictures/banner/${name}.svg`
const entry = (icon: string) => `/pictures/entry/${icon}.svg`
const search = (categoryId: number) => `/search?frontCategoryId=${categoryId}`
const ids = (items: Item[]) => items.map(({ id }) => id).join(',')

/** The designed pages by path. `row` formats an item like in lists. */
export function siteDesigns({ items, categories }: Goods, row: (item: Item) => object): Record<string, Design> {
  const popular = items.toSorted((a, b) => b.sold - a.sold)
  const newest = items.toSorted((a, b) => b.createdAt - a.createdAt)
  const of = (categoryId: number) => popular.filter(item => String(item.categoryId).startsWith(String(categoryId)))
  const title = (titleText: string, moreLink?: string) => ({ showTitle: true, titleText, moreLink, moreWords: '更多' })
  const heading = (content: string) =>
    widget('text', { content, fontSize: 16, fontWeight: 700, lineHeight: 2.4, textAlign: 'center', color: '#2a2f36' })

  return {
    '/index': {
      title: '首页',
      widgets: [
        widget('carousel', {
          __styles: { ...inset, marginTop: '8px' },
          height: 160,
          time: 4,
          borderType: '1',
          carousel: {
            carouselItems: [
              { src: banner('renew'), title: '建材焕新季', link: '/promo/renew' },
              { src: banner('boards'), title: '森屿板材工厂价', link: '/shops/2002/index' },
              { src: banner('water'), title: '水电隐蔽工程专场', link: '/promo/water' },
            ],
          },
        }),
        widget('lead', {
          ...entries,
          row: 5,
          col: 2,
          leads: categories.map(({ id, name, children }) => ({
            title: name,
            src: children[0]?.children[0]?.logo,
            href: search(id),
          })),
        }),
        widget('announcement', {
          __styles: gap,
          fontSize: 13,
          borderRadiusCheck: true,
          borderRadiusSize: 8,
          isLaunchSchedule: '1',
          launchScheduleId: 1,
          moreLink: '/promo/renew',
        }),
        widget('layout', {
          __styles: card,
          height: 172,
          structure: 'x',
          data: {
            proportion: '1:1',
            children: [
              {
                proportion: '1:1',
                images: [layoutPicture('fresh', '新品首发', '/promo/fresh'), layoutPicture('bulk', '整车直发', '/promo/bulk')],
              },
              {
                proportion: '1:1',
                images: [layoutPicture('bath', '五金卫浴', search(110)), layoutPicture('doors', '门窗定制', search(109))],
              },
            ],
          },
        }),
        widget('product', {
          __styles: gap,
          ...title('热销榜单', '/search'),
          showName: true,
          showPrice: true,
          itemList: popular.slice(0, 8).map(row),
        }),
        widget('image', {
          __styles: card,
          image: { src: banner('affiliates'), title: '分享好材料，赚佣金', link: '/affiliate', _rate: 702 / 220 },
        }),
        widget('lead', {
          ...entries,
          row: 3,
          col: 1,
          leads: [
            { title: '会员中心', src: entry('member'), href: '/member-center/home' },
            { title: '我的积分', src: entry('earn-points'), href: '/member-center/points-record' },
            { title: '付费会员', src: entry('growth-value'), href: '/member-center/paying-member-center' },
          ],
        }),
        heading('新品首发'),
        widget('goods', {
          idsStr: ids(newest.slice(0, 9)),
          itemListType: 'horizontalScroll',
          borderType: '1',
          cornerMark: 'NEW',
          contentShow: ['showName', 'showLowPrice'],
        }),
        heading('板材好价'),
        widget('goods', {
          idsStr: ids(of(102).slice(0, 4)),
          itemListType: 'itemDetail',
          borderType: '1',
          contentShow: ['showName', 'showLowPrice', 'shopName', 'showInventory'],
        }),
        widget('multi-product', { titleText: '为你推荐', source: 'getProductList' }),
      ],
    },
    '/category': { title: '分类', widgets: [widget('category', { height: 96 })] },
    '/promo/renew': {
      title: '建材焕新季',
      widgets: [
        widget('map', {
          image: { src: banner('renew'), _rate: 702 / 320 },
          areas: [{ left: 20, top: 100, width: 90, height: 40, link: '/search?campaignId=3001' }],
        }),
        widget('text', {
          content: '装修节领券中心：满减券限时领取 ›',
          link: '/apply/coupons?campaignId=6001',
          fontSize: 14,
          lineHeight: 2.8,
          textAlign: 'center',
          color: '#D0010E',
          backgroundColor: '#ffffff',
        }),
        heading('会场直达'),
        widget('image-group', {
          imageType: 'smallImageScroll',
          rowCount: 2,
          columnCount: 4,
          chamfer: 'circle',
          imageItems: categories.map(({ id, name, children }) => ({
            title: name,
            src: children[1]?.children[0]?.logo,
            link: search(id),
          })),
        }),
        widget('video', { __styles: gap, video: '/pictures/film.mp4', poster: { src: banner('water') }, _rate: 702 / 320 }),
        heading('爆款直降'),
        widget('goods', {
          idsStr: ids(popular.slice(8, 14)),
          itemListType: 'hybridLine',
          borderType: '1',
          cornerMark: 'HOT',
          type: 'PLAN',
          contentShow: ['showName', 'showLowPrice', 'showHighPrice'],
        }),
        heading('猜你喜欢'),
        widget('goods', {
          idsStr: ids(popular.slice(20, 32)),
          itemListType: 'twoInLine',
          showItemStyle: '1',
          borderType: '1',
          type: 'INTELLIGENT',
          contentShow: ['shopName'],
        }),
      ],
    },
    '/promo/water': {
      title: '水电隐蔽工程专场',
      widgets: [
        widget('image-group', {
          imageType: 'carousel',
          listHeight: 170,
          carouselSlider: 3,
          imageItems: [
            { src: banner('water'), link: search(106) },
            { src: banner('shop-2003'), link: '/shops/2003/index' },
          ],
        }),
        widget('goods', {
          idsStr: ids(of(106)),
          itemListType: 'threeInLine',
          borderType: '1',
          contentShow: ['showName', 'showLowPrice'],
        }),
        heading('电线电缆'),
        widget('goods', {
          idsStr: ids(of(107)),
          itemListType: 'twoInLine',
          borderType: '1',
          contentShow: ['showName', 'showLowPrice'],
        }),
      ],
    },
    '/promo/fresh': {
      title: '新品首发',
      widgets: [
        widget('image', { image: { src: banner('fresh'), _rate: 702 / 320 } }),
        heading('本月上新'),
        widget('goods', {
          idsStr: ids(newest.slice(0, 24)),
          itemListType: 'twoInLine',
          borderType: '1',
          cornerMark: 'NEW',
          contentShow: ['showName', 'showLowPrice'],
        }),
      ],
    },
    '/promo/month': {
      title: '本月上新',
      widgets: [
        widget(
          'water-flow',
          { titleText: '本月上新', itemList: [] },
          newest.slice(0, 24).map(item => ({ item: row(item), shop: { id: item.shopId } })),
        ),
      ],
    },
    '/promo/bulk': {
      title: '整车直发',
      widgets: [
        widget('text', {
          content: '送到哪里？选好收货地点，看当地的价格和库存',
          link: '/poi/picker',
          fontSize: 14,
          lineHeight: 2.8,
          textAlign: 'center',
          color: '#D0010E',
          backgroundColor: '#ffffff',
        }),
        widget('multi-product', { titleText: '整车直发', source: 'getProductList' }),
      ],
    },
    '/promo/offers': { title: '活动商品', widgets: [widget('promotion-filter')] },
    '/promo/topics': {
      title: '装修专题',
      widgets: [
        widget('lead-container', {
          nameColor: '#2a2f36',
          nameChosenColor: '#D0010E',
          subNameColor: '#8a8f98',
          subNameChosenColor: '#ffffff',
          chosenBackground: '#D0010E',
          chosenRadius: '9',
          category: [
            { name: '上新', subName: '本月新品', link: '/promo/month' },
            { name: '水电', subName: '隐蔽工程', link: '/promo/water' },
            { name: '焕新', subName: '满减专场', link: '/promo/renew' },
          ],
        }),
      ],
    },
    '/affiliate/join': {
      title: '加入分销',
      widgets: [widget('image', { image: { src: banner('affiliates'), _rate: 702 / 220 } })],
    },
    '/affiliate': {
      title: '分销中心',
      widgets: [
        widget('image', { image: { src: banner('affiliates'), link: '/distribution/profile', _rate: 702 / 220 } }),
        widget('lead', {
          ...entries,
          row: 4,
          col: 1,
          leads: [
            { title: '选品推广', src: entry('promote'), href: '/distribution/search' },
            { title: '个人中心', src: entry('my'), href: '/distribution/profile' },
            { title: '推广海报', src: entry('share'), href: '/posters' },
            { title: '申请加入', src: entry('invitation'), href: '/distribution/audit' },
          ],
        }),
        heading('推广热品'),
        widget('goods', {
          idsStr: ids(popular.slice(0, 20)),
          itemListType: 'twoInLine',
          borderType: '1',
          contentShow: ['showName', 'showLowPrice'],
        }),
      ],
    },
  }
}

export function shopDesigns({ items }: Goods, shop: Shop): Record<string, Design> {
  const own = items.filter(({ shopId }) => shopId === shop.id).toSorted((a, b) => b.sold - a.sold)
  const goods = (itemListType: string, from: number, count: number) =>
    widget('shop-goods', { ids: ids(own.slice(from, from + count)), itemListType, borderType: '1' })
  return {
    index: {
      title: shop.siteName,
      widgets: [
        widget('image', { __styles: gap, image: { src: banner(`shop-${shop.id}`), _rate: 702 / 320 } }),
        goods('horizontalScroll', 0, 8),
        goods('hybridLine', 8, 6),
        goods('itemDetail', 14, 5),
        goods('twoInLine', 19, 10),
      ],
    },
    categories: { title: shop.siteName, widgets: [widget('shop-category')] },
  }
}

const layoutPicture = (name: string, title: string, link: string) => ({ src: banner(name), title, link })
