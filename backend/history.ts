import { list, paged, reference } from './arguments'
import { type Caller, flow, func, page, personalRecords } from './mall'
import { itemRow } from './search'
import type { Item } from './world/goods'

/** Most buyers have a short browsing history, the first customer has viewed nearly everything. */
const footPrints = personalRecords('浏览记录', ({ key }, { items, openedAt }) =>
  items
    .slice(0, key === 'customer' ? items.length : 60)
    .flatMap(({ id: itemId }, index) =>
      key !== 'customer' && index % 5 ? [] : { itemId, updatedAt: openedAt - index * 2.2 * 3600000 },
    ),
)

/** Moves an item to the top of the browsing history. */
export function recordView(caller: Caller, item: Item) {
  if (!caller.visitor) return
  const known = footPrints.own(caller).find(({ itemId }) => itemId === item.id)
  if (known) known.updatedAt = Date.now()
  else footPrints.add(caller, { itemId: item.id, updatedAt: Date.now() })
}

flow('b2b_item_PageFootPrintFlow', paged(), (query, caller) => {
  const newestFirst = footPrints.own(caller).toSorted((a, b) => b.updatedAt - a.updatedAt)
  const rows = newestFirst.flatMap(({ id, itemId, updatedAt }) => {
    const item = caller.world.items.find(candidate => candidate.id === itemId)
    return item ? { id, updatedAt, frontShopItemTO: itemRow(item, caller) } : []
  })
  return page(rows, query)
})

func('b2b_item_BatchCancelItemFootPrintFunc', list(reference), (unwanted, caller) =>
  footPrints.remove(caller, ...unwanted.map(({ id }) => id)),
)
