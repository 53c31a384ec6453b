import { id, text } from './arguments'
import { post, refuse } from './mall'
import { orders } from './orderBook'
import type { Order } from './orderRecord'
import { orderRecord } from './orders'
import { amount } from './world/money'
import { groupBuying } from './world/pastOrders'

const group = { campaignId: id.optional(), groupId: id.optional(), campaignSubId: id.optional() }

/** A group forms around the customer's order; two pages name it by different fields. */
post('/api/benefit/group/purchasing/web/query/all', group, ({ groupId, campaignSubId }, { world }) => {
  if ((groupId ?? campaignSubId) !== groupBuying.campaignSubId) return {}
  const members = world.accounts.filter(({ key }) => ['customer', 'foreman'].includes(key))
  return {
    status: 'PROCESS',
    groupInfo: {
      status: 'PROCESS',
      groupThreshold: groupBuying.threshold,
      joinGroupNum: members.length,
      groupExpiredAt: world.openedAt + 86400000,
    },
    groupDetailInfoList: members.map(({ id: ownerId, key, avatar }) => ({
      ownerId,
      identity: key === 'customer' ? 'SPONSOR' : 'MEMBER',
      icon: avatar,
    })),
  }
})

/** Whoever got the invitation may look at the goods; the bare key of the order is the whole body. */
post('/api/orvane/flow/trade2b_QuerySimpleTradeOrderForBuyerFlow', id.or(text), (key, { world }) => {
  const isInGroup = (order: Order) => 'discounts' in (order.describe?.(order).firstLine ?? {})
  const order =
    orders.all(world).find(known => (known.id === key || known.code === key) && isInGroup(known)) ?? refuse('拼团不存在')
  return {
    order: { shopId: order.shopId },
    orderLines: orderRecord(order, world).tradeOrderLineList.map((line, index) => ({
      ...line,
      orderLineId: line.id,
      skuInfo: {
        itemId: line.skuJson.itemId,
        skuId: line.skuJson.skuId,
        skuName: line.skuJson.skuName,
        skuImage: line.skuJson.skuMainImage,
      },
      displayFee: amount(Math.round((order.lines[index]?.payCents ?? 0) / line.tradeQty)).value,
      unitPrice: amount(order.lines[index]?.unitCents ?? 0).value,
    })),
  }
})
