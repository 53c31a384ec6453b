import { controllerCall, paged } from '@/core/operations'
import type { ADDRESS_AUDIT_STATUS_MAP, DistrictEntry } from '@/vocabulary/addresses'

/** One entry of the buyer's address book, as the backend keeps it. */
export type MallAddress = {
  id: number
  isDefault?: boolean
  personName?: string
  personPhone?: string
  /** Stands in for a missing mobile number. */
  telePhone?: string
  /** Below the region: street, house, room. */
  detailAddress?: string
  /** A point of the map that the address was chosen by, and where it is. */
  poiName?: string
  addressLongitude?: number | string
  addressLatitude?: number | string
  /** Only a dealer's addresses are audited: they have to lie in its sales area. */
  auditStatus?: keyof typeof ADDRESS_AUDIT_STATUS_MAP
  addressStatus?: string
  districtList?: DistrictEntry[]
}

export const bookQuery = (onlyEnabled: boolean) => paged({ pageSize: 100, ...(onlyEnabled && { addressStatus: 'ENABLED' }) })

/** The addresses that goods can be delivered to: asked for at each start. */
export const usableBook = controllerCall('b2b_partner_MallAddressController', 'paging', bookQuery(true), { preventToLogin: true })

/** The default address first. */
export const defaultFirst = <Address extends { isDefault?: boolean }>(addresses: Address[] = []) => [
  ...addresses.filter(({ isDefault }) => isDefault),
  ...addresses.filter(({ isDefault }) => !isDefault),
]

/** Only a dealer's addresses are audited: the others can be delivered to as they are. */
export const isUsable = ({ auditStatus: status }: Pick<MallAddress, 'auditStatus'>) =>
  !status || status === 'AUTH_PASS' || status === 'NO_AUTH'

export const CHOSEN_ADDRESS_KEY = 'chosenAddress'
