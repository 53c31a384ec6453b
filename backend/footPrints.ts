import { type Caller, flow, func, type PageQuery, page, records } from './mall'
import { itemRow } from './search'
import type { Item } from './world/goods'

type FootPrint = { id: number; accountId: number; itemId: number; updatedAt: number }

const footPrints = records((world): FootPrint[] =>
  world.accounts.flatMap(({ id: accountId }) =>
    world.items
      .slice(0, 60)
      .flatMap(({ id: itemId }, index) =>
        index % 5 === 0 ? { id: world.newId(), accountId, itemId, updatedAt: world.openedAt - index * 2.2 * 3600000 } : [],
      ),
  ),
)

/** Whoever opens an item sees it at the top of the browsing history. */
export function rememberView({ world, visitor }: Caller, item: Item) {
  if (!visitor) return
  const all = footPrints(world)
  const known = all.findIndex(({ accountId, itemId }) => accountId === visitor.id && itemId === item.id)
  if (known >= 0) all.splice(known, 1)
  all.unshift({ id: world.newId(), accountId: visitor.id, itemId: item.id, updatedAt: Date.now() })
}

flow('b2b_item_PageFootPrintFlow', (query: PageQuery, caller) => {
  const { world, user } = caller
  const rows = footPrints(world)
    .filter(({ accountId }) => accountId === user.id)
    .flatMap(({ id, itemId, updatedAt }) => {
      const item = world.items.find(candidate => candidate.id === itemId)
      return item ? { id, updatedAt, frontShopItemTO: itemRow(item, caller) } : []
    })
  return page(rows, query)
})

func('b2b_item_BatchCancelItemFootPrintFunc', (_, { world, user, body }) => {
  const asked: { id: number }[] = Array.isArray(body) ? body : []
  const all = footPrints(world)
  all.splice(
    0,
    all.length,
    ...all.filter(({ id, accountId }) => accountId !== user.id || !asked.some(print => Number(print.id) === id)),
  )
  return true
})
