import { address } from './address'
import { common } from './common'
import { design } from './design'
import { item } from './item'
import { member } from './member'

/** Chinese. The first screens' texts are here; each other area comes with the first text that a page asks of it. */
export const zhCn = {
  language: 'zh-CN',
  locale: 'zh-CN',
  currency: 'CNY',
  messages: { ...common, ...design, ...member, ...item, ...address },
  areas: {
    distribution: () => import('./distribution').then(area => area.distribution),
    merchant: () => import('./merchant').then(area => area.merchant),
    order: () => import('./order').then(area => area.order),
    trade: () => import('./trade').then(area => area.trade),
    user: () => import('./user').then(area => area.user),
  },
}
