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
  /** A social account that needs a phone number before it can sign in. */
  pendingSocialAccount?: string
  /** The delivery region that the buyer has selected last. */
  place?: Place
}

/** The state of the backend. Data that only one file needs is kept there with `records`. */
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
    /** Adds pieces to a warehouse. A negative quantity removes them. */
    moveStock(sku: Sku, storeHouseId: number, quantity: number) {
      sku.stock[storeHouseId] = (sku.stock[storeHouseId] ?? 0) + quantity
    },
  }
}
