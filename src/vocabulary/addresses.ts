import { storage } from '@/platform/storage'
import { stateColors } from './dictionary'

type DistrictId = number | string
/** A region as the region picker and the address form use it. */
export type RegionAddress = {
  province: string
  city: string
  region: string
  street: string
  provinceId: DistrictId
  cityId: DistrictId
  regionId: DistrictId
  streetId: DistrictId
  provinceCode: string
  cityCode: string
  regionCode: string
  streetCode: string
}
/** One level of a region, as address records and orders contain it. */
export type DistrictEntry = { id?: DistrictId; districtCode?: string; districtLevel?: number; districtName?: string }

export const districtLevels = [
  { level: 1, name: 'province', id: 'provinceId', code: 'provinceCode' },
  { level: 2, name: 'city', id: 'cityId', code: 'cityCode' },
  { level: 3, name: 'region', id: 'regionId', code: 'regionCode' },
  { level: 4, name: 'street', id: 'streetId', code: 'streetCode' },
] as const

/** Used for prices and stock until the user chooses a region. */
export const DEFAULT_ADDRESS: RegionAddress = {
  province: '北京',
  city: '北京市',
  region: '朝阳区',
  street: '建外街道',
  provinceId: 110000,
  cityId: 110100,
  regionId: 110105,
  streetId: 11010500100,
  provinceCode: 'CODE110000',
  cityCode: 'CODE110100',
  regionCode: 'CODE110105',
  streetCode: 'CODE11010500100',
}

/** Converts a list of levels to a region; missing levels become "". */
export function getReceiveAddress(districts: readonly DistrictEntry[] = []): RegionAddress {
  const address = { ...DEFAULT_ADDRESS }
  for (const { level, name, id, code } of districtLevels) {
    const district = districts.find(({ districtLevel }) => districtLevel === level)
    address[name] = district?.districtName ?? ''
    address[id] = district?.id ?? ''
    address[code] = district?.districtCode ?? ''
  }
  return address
}

/** Joins the names of a region's levels, by default without the street. */
export const districtText = (districts: readonly DistrictEntry[] = [], separator = '', depth = 3) =>
  districts
    .filter(({ districtLevel = 0 }) => districtLevel <= depth)
    .sort((one, other) => (one.districtLevel ?? 0) - (other.districtLevel ?? 0))
    .flatMap(({ districtName }) => districtName || [])
    .join(separator)

/** Converts a region to a list of levels, down to `depth` or the first missing level. */
export function getReceiveLocation(address?: Partial<RegionAddress>, depth = 3) {
  const districtList: DistrictEntry[] = []
  for (const { level, name, id, code } of districtLevels) {
    if (level > depth || (address?.[id] ?? '') === '') break
    districtList.push({ id: address?.[id], districtCode: address?.[code], districtLevel: level, districtName: address?.[name] })
  }
  return { districtList }
}

/** Derives the ids of a region's levels from a map service's area code: "110105" lies in 110100 and 110000. */
export const formatAdCode = (code = '') =>
  code ? { provinceId: `${code.slice(0, 2)}0000`, cityId: `${code.slice(0, 4)}00`, regionId: code.slice(0, 6) } : {}

export const ADDRESS_STORAGE_KEY = 'addressObj'

/** The region chosen last; requests for prices and stock use it. */
export async function getAddressFromStorage(): Promise<RegionAddress> {
  try {
    const address: RegionAddress | null = JSON.parse((await storage.get(ADDRESS_STORAGE_KEY)) ?? 'null')
    return address?.provinceId ? address : DEFAULT_ADDRESS
  } catch {
    return DEFAULT_ADDRESS
  }
}

export async function saveAddressInStorage(address?: RegionAddress) {
  if (address) await storage.set(ADDRESS_STORAGE_KEY, JSON.stringify(address))
}

/** Audit results of a dealer's delivery address. */
export const ADDRESS_AUDIT_STATUS_MAP = {
  AUTH_PASS: '审核通过',
  AUTH_REJECT: '审核拒绝',
  TO_AUTH: '未审核',
  AUTHING: '审核中',
  NO_AUTH: '',
}
export const ADDRESS_AUDIT_STATUS_COLOR = {
  AUTH_PASS: stateColors.done,
  AUTH_REJECT: stateColors.refused,
  TO_AUTH: stateColors.none,
  AUTHING: stateColors.waiting,
  NO_AUTH: stateColors.none,
}
