import type { Widget } from './designTypes'
import { goodsRoom } from './goods/goodsRoom'
import { later } from './later'
import { DesignCarousel } from './widgets/DesignCarousel'
import { DesignImage } from './widgets/DesignImage'
import { DesignLayout } from './widgets/DesignLayout'
import { DesignText } from './widgets/DesignText'
import { Lead } from './widgets/Lead'

/** The widgets by the names that designs call them. What a first screen is made of comes with the page, the rest later. */
export const widgets: Record<string, Widget> = {
  'design/carousel': DesignCarousel,
  'design/lead': Lead,
  'design/announcement': later(() => import('./widgets/Announcement'), 40),
  'design/layout': DesignLayout,
  'design/image': DesignImage,
  'design/text': DesignText,
  'design/map': later(() => import('./widgets/DesignMap'), 200),
  'design/image-group': later(() => import('./widgets/ImageGroup'), 180),
  'design/video': later(() => import('./widgets/DesignVideo'), 200),
  'design/product': later(() => import('./goods/Product'), 220),
  'design/goods': later(
    () => import('./goods/Goods'),
    ({ designContext }) => goodsRoom(designContext),
  ),
  'design/multi-product': later(() => import('./goods/MultiProduct'), 400),
  'design/category': later(() => import('./widgets/Category')),
  'design/lead-container': later(() => import('./widgets/LeadContainer')),
  'design/water-flow': later(() => import('./goods/WaterFlow'), 400),
  'design/promotion-filter': later(() => import('./goods/PromotionFilter'), 400),
  // On the pages of a shop
  'design/shop/shop-info': later(() => import('./widgets/DesignShopInfo'), 64),
  'design/shop-goods': later(() => import('./goods/ShopGoods'), 270),
  'design/shop-category': later(() => import('./widgets/ShopCategory')),
}

/** These hold nothing of their own: far down the stack they go, and are drawn anew. */
export const drawnWidgets = ['design/carousel', 'design/lead', 'design/layout', 'design/image', 'design/text']

/** These fill the screen and scroll by themselves. */
export const pageWidgets = ['design/category', 'design/ranking-list', 'design/lead-container', 'design/shop-category']
