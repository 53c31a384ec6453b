import type { DistrictEntry } from '@/vocabulary/addresses'

/** A warehouse with its stock of one SKU. */
export type SaleStockEntry = {
  storeHouseId?: number
  /** -1: it does not send this SKU to the buyer's address. */
  canSaleQty?: number
  /** It takes orders beyond what it holds. */
  isCanOverSale?: boolean
  saleStockName?: string
  address?: { districtList?: DistrictEntry[]; detailAddress?: string }
}

/** Whether a warehouse sends the SKU to the buyer's address at all. */
export const canSend = ({ canSaleQty }: SaleStockEntry) => canSaleQty !== -1
