import { id, text } from './arguments'
import { groups, members, statusOf } from './groupBook'
import { post, refuse } from './mall'
import { orders } from './orders/orderBook'
import { orderRecord } from './orders/orders'
import { amount } from './world/money'

/** Two pages identify a group by different fields. */
const asked = { campaignId: id.optional(), groupId: id.optional(), campaignSubId: id.optional() }

post('/api/benefit/group/purchasing/web/query/all', asked, ({ groupId, campaignSubId }, { world }) => {
  const group = groups(world).find(known => known.id === (groupId ?? campaignSubId))
  if (!group) return {}
  const bought = members(world, group.id).toSorted((a, b) => a.createdAt - b.createdAt)
  const status = statusOf(world, group)
  return {
    status,
    groupInfo: {
      status,
      groupThreshold: group.threshold,
      joinGroupNum: bought.length,
      groupExpiredAt: group.expiresAt,
    },
    groupDetailInfoList: bought.map(({ accountId }, index) => ({
      ownerId: accountId,
      identity: index ? 'MEMBER' : 'SPONSOR',
      icon: world.accounts.find(account => account.id === accountId)?.avatar,
    })),
  }
})

/** Everyone with the invitation can see the goods. The request body is the plain id of the order. */
post('/api/orvane/flow/trade2b_QuerySimpleTradeOrderForBuyerFlow', id.or(text), (key, { world }) => {
  const order = orders.all(world).find(known => (known.id === key || known.code === key) && known.groupId) ?? refuse('拼团不存在')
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
