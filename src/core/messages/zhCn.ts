import { firstScreen } from './firstScreen'

const design = () => import('./design').then(area => area.design)
const member = () => import('./member').then(area => area.member)

/** Chinese. Contains only the texts of the first screen. Other areas are loaded when a page first needs one of their texts. */
export const zhCn = {
  language: 'zh-CN',
  locale: 'zh-CN',
  currency: 'CNY',
  messages: firstScreen,
  isDefault: true,
  areas: {
    address: () => import('./address').then(area => area.address),
    article: member,
    common: () => import('./common').then(area => area.common),
    design,
    distribution: () => import('./distribution').then(area => area.distribution),
    item: () => import('./item').then(area => area.item),
    itemDetail: () => import('./item').then(area => area.item),
    live: design,
    member,
    merchant: () => import('./merchant').then(area => area.merchant),
    order: () => import('./order').then(area => area.order),
    shop: design,
    trade: () => import('./trade').then(area => area.trade),
    user: () => import('./user').then(area => area.user),
  },
}
