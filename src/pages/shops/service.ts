import { flow } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { ShopInfo } from '@/shared/goods/ShopInfoHeader'
import type { DistrictEntry } from '@/vocabulary/addresses'

export type ShopInfoRecord = ShopInfo & {
  shopName?: string
  /** Suggested keyword in the search field. */
  keyword?: string
  mallContactWay?: string
  /** The complete address as text. The next two fields are its parts. */
  fullAddress?: string
  districtList?: DistrictEntry[]
  siteAddress?: string
  siteLatitude?: number | string
  siteLongitude?: number | string
  shopDscp?: string
}

export const getShopInfo = (shopId?: Id) => flow<ShopInfoRecord>('b2b_item_QueryMerchantShopByIdFlow', { id: Number(shopId) })

export const hasPlaceOnMap = ({ siteLatitude, siteLongitude }: ShopInfoRecord) =>
  !!Number(siteLatitude) && !!Number(siteLongitude)
