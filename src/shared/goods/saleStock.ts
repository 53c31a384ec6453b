import type { DistrictEntry } from '@/vocabulary/addresses'

/** A warehouse and its stock of one SKU. */
export type SaleStockEntry = {
  storeHouseId?: number
  /** -1: the warehouse does not ship this SKU to the buyer's address. */
  canSaleQty?: number
  /** Accepts orders beyond its stock. */
  isCanOverSale?: boolean
  saleStockName?: string
  address?: { districtList?: DistrictEntry[]; detailAddress?: string }
}

/** Whether a warehouse ships the SKU to the buyer's address. */
export const canShip = ({ canSaleQty }: SaleStockEntry) => canSaleQty !== -1
