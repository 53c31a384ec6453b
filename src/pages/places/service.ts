import { flow } from '@/core/operations'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import type { DeliveryPlace } from '@/shared/addresses/deliveryPlace'
import type { PositionRecord } from '@/shared/addresses/places'
import { type DistrictEntry, getReceiveAddress, getReceiveLocation, type RegionAddress } from '@/vocabulary/addresses'

/** All of the buyer's addresses. */
export const getAddressList = async () => (await flow<MallAddress[]>('customer_QueryShippingAddressListFlow', {})) ?? []

export function transAddressToPoi(address: MallAddress): PositionRecord {
  const { detailAddress, poiName, addressLongitude, addressLatitude, districtList = [] } = address
  const point = { longitude: numberIn(addressLongitude), latitude: numberIn(addressLatitude) }
  return {
    address: detailAddress,
    ...point,
    poi: { name: poiName, address: detailAddress, ...point },
    addressComponent: { adcode: Number(districtList.at(-1)?.id) || undefined, ...namesOf(getReceiveAddress(districtList)) },
  }
}

export function regionToPosition(region: RegionAddress): PositionRecord {
  const { province, city, region: district, regionId, cityId, provinceId } = region
  return {
    poi: { name: province + city + district },
    addressComponent: { adcode: regionId || cityId || provinceId, ...namesOf(region) },
  }
}

/** Converts a place to the delivery region for prices and stock. The result is no personal address. */
export const toDeliveryPlace = ({ address, poi }: PositionRecord, districts: readonly DistrictEntry[]): DeliveryPlace => ({
  ...getReceiveLocation(getReceiveAddress(districts), 4),
  poiName: poi?.name,
  detailAddress: address,
})

const namesOf = ({ province, city, region }: RegionAddress) => ({ province, city, district: region })
const numberIn = (value?: number | string) => (value ? Number(value) : undefined)
