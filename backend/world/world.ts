import { type Account, createAccounts } from './accounts'
import { createCampaigns } from './campaigns'
import type { Place } from './districts'
import { createFunds } from './funds'
import { createCategories, createItems, type Sku } from './goods'
import { createShops } from './shops'

export type { Account }

export type Session = {
  id: string
  accountId?: number
  /** A social account that was refused for want of a phone number and waits for its binding. */
  pendingSocialAccount?: string
  /** Where the buyer wants to receive, as he has said last. */
  place?: Place
}

/** Everything the mall knows. Each area keeps what only it needs with `records`. */
export type World = ReturnType<typeof createWorld>

export function createWorld() {
  let lastId = 900000
  const openedAt = Date.now()
  const accounts = createAccounts()
  return {
    openedAt,
    accounts,
    funds: createFunds(accounts),
    shops: createShops(),
    categories: createCategories(),
    items: createItems(openedAt),
    campaigns: createCampaigns(openedAt),
    sessions: new Map<string, Session>(),
    newId: () => ++lastId,
    now: () => Date.now(),
    /** Puts pieces into a warehouse, or takes them out. */
    moveStock(sku: Sku, storeHouseId: number, quantity: number) {
      sku.stock[storeHouseId] = (sku.stock[storeHouseId] ?? 0) + quantity
    },
  }
}
