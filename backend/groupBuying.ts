import { id, text } from './arguments'
import { post, records, refuse } from './mall'
import { orders } from './orderBook'
import { isOver } from './orderRecord'
import { orderRecord } from './orders'
import { amount } from './world/money'
import type { World } from './world/world'

/** Groups that are forming: enough people have to buy the item before the time is over. */
const groups = records(({ openedAt }) => [
  { id: 6101, campaignId: 6001, itemId: 10186, threshold: 3, expiresAt: openedAt + 86400000 },
])

const members = (world: World, groupId: number) =>
  orders.all(world).filter(order => order.groupId === groupId && order.steps.pay && !isOver(order))

function statusOf(world: World, group: { id: number; threshold: number; expiresAt: number }) {
  if (members(world, group.id).length >= group.threshold) return 'SUCCESS'
  return world.now() < group.expiresAt ? 'PROCESS' : 'EXPIRED'
}

/** Whoever buys the item while a group forms belongs to it. */
export const groupFor = (world: World, itemIds: number[]) =>
  groups(world).find(group => itemIds.includes(group.itemId) && statusOf(world, group) === 'PROCESS')?.id

export const groupDiscounts = (world: World, groupId?: number) =>
  groups(world)
    .filter(group => group.id === groupId)
    .map(group => ({ campaignId: group.campaignId, campaignSubId: group.id }))

/** Two pages name a group by different fields. */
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

/** Whoever got the invitation may look at the goods; the bare key of the order is the whole body. */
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
