import type { Widget } from './designTypes'
import { expectedHeight } from './goods/expectedHeight'
import { later } from './later'
import { DesignCarousel } from './widgets/DesignCarousel'
import { DesignImage } from './widgets/DesignImage'
import { DesignLayout } from './widgets/DesignLayout'
import { DesignText } from './widgets/DesignText'
import { Lead } from './widgets/Lead'

/** Widgets by their names in designs. Those of a first screen are part of the main chunk, the others are lazy-loaded. */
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
    ({ designContext }) => expectedHeight(designContext),
  ),
  'design/multi-product': later(() => import('./goods/MultiProduct'), 400),
  'design/category': later(() => import('./widgets/Category')),
  'design/lead-container': later(() => import('./widgets/LeadContainer')),
  'design/water-flow': later(() => import('./goods/WaterFlow'), 400),
  'design/promotion-filter': later(() => import('./goods/PromotionFilter'), 400),
  // For the pages of a shop
  'design/shop/shop-info': later(() => import('./widgets/DesignShopInfo'), 64),
  'design/shop-goods': later(() => import('./goods/ShopGoods'), 270),
  'design/shop-category': later(() => import('./widgets/ShopCategory')),
}

/** Stateless widgets, which may be unmounted and rendered again while their page is far down the stack. */
export const statelessWidgets = ['design/carousel', 'design/lead', 'design/layout', 'design/image', 'design/text']

/** Widgets that fill the screen and scroll on their own. */
export const fullScreenWidgets = ['design/category', 'design/ranking-list', 'design/lead-container', 'design/shop-category']
