import { defaultDeliveryWay, type Item, type Sku, saleStockOf } from './world/goods'
import { warehousesFor } from './world/shops'
import type { Account } from './world/world'

type Wanted = { item: Item; sku: Sku; quantity: number; storeHouseId?: number }

/** Dealers and big customers see the warehouse, and can choose another one. */
export const canChooseWarehouse = (buyer?: Account) => defaultDeliveryWay(buyer?.role) === 'PS_BIG_CAR'

/**
 * The warehouse that ships the goods, and the available quantity. If the buyer has not chosen one, this is the first warehouse
 * with enough stock, but the quantity of the fullest one.
 */
export function warehouseFor({ item, sku, quantity, storeHouseId }: Wanted, provinceId?: number) {
  const inStock = (id: number) => ({ storeHouseId: id, canSaleQty: saleStockOf(item, sku, id) })
  if (storeHouseId) return inStock(storeHouseId)
  const sources = warehousesFor(provinceId).map(warehouse => inStock(warehouse.storeHouseId))
  const [fullest] = sources.toSorted((a, b) => b.canSaleQty - a.canSaleQty)
  const first = sources.find(({ canSaleQty }) => inWholeSteps(item, canSaleQty) >= quantity)
  return { storeHouseId: (first ?? fullest)?.storeHouseId, canSaleQty: fullest?.canSaleQty ?? 0 }
}

/** A partial last step can be ordered as a whole one. */
export const inWholeSteps = ({ minSaleStepQty }: Item, stock: number) =>
  Math.ceil(Math.max(stock, 0) / minSaleStepQty) * minSaleStepQty

export const availableOf = (item: Item, sku: Sku, storeHouseId: number) =>
  inWholeSteps(item, saleStockOf(item, sku, storeHouseId))
