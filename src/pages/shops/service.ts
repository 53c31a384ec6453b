import { flow } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { ShopInfo } from '@/shared/goods/ShopInfoHeader'
import type { DistrictEntry } from '@/vocabulary/addresses'

export type ShopInfoRecord = ShopInfo & {
  shopName?: string
  /** What its search field suggests. */
  keyword?: string
  mallContactWay?: string
  /** The whole address in one text; the two after it are its parts. */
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
