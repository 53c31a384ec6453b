import { records } from './mall'
import { orders } from './orders/orderBook'
import { isOver } from './orders/orderRecord'
import type { World } from './world/world'

/** Group purchases: enough people have to buy the item in time. */
export const groups = records(({ openedAt }) => [
  { id: 6101, campaignId: 6001, itemId: 10186, threshold: 3, expiresAt: openedAt + 86400000 },
])

export const members = (world: World, groupId: number) =>
  orders.all(world).filter(order => order.groupId === groupId && order.steps.pay && !isOver(order))

export function statusOf(world: World, group: { id: number; threshold: number; expiresAt: number }) {
  if (members(world, group.id).length >= group.threshold) return 'SUCCESS'
  return world.now() < group.expiresAt ? 'PROCESS' : 'EXPIRED'
}

/** Purchases join the open group for the item. */
export const groupFor = (world: World, itemIds: number[]) =>
  groups(world).find(group => itemIds.includes(group.itemId) && statusOf(world, group) === 'PROCESS')?.id

export const groupDiscounts = (world: World, groupId?: number) =>
  groups(world)
    .filter(group => group.id === groupId)
    .map(group => ({ campaignId: group.campaignId, campaignSubId: group.id }))
