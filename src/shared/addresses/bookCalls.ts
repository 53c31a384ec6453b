import { controllerCall, pagedQuery } from '@/core/operations'
import type { ADDRESS_AUDIT_STATUS_MAP, DistrictEntry } from '@/vocabulary/addresses'

/** An entry of the buyer's address book. */
export type MallAddress = {
  id: number
  isDefault?: boolean
  personName?: string
  personPhone?: string
  /** A landline, if there is no mobile number. */
  telePhone?: string
  /** Street, house and room. */
  detailAddress?: string
  /** The place selected on the map, if any, with its position. */
  poiName?: string
  addressLongitude?: number | string
  addressLatitude?: number | string
  /** Set for dealers only: their addresses must be in their sales area and are audited. */
  auditStatus?: keyof typeof ADDRESS_AUDIT_STATUS_MAP
  addressStatus?: string
  districtList?: DistrictEntry[]
}

export const bookQuery = (onlyEnabled: boolean) => pagedQuery({ pageSize: 100, ...(onlyEnabled && { addressStatus: 'ENABLED' }) })

/** Lists the enabled addresses, including those under audit. Requested at every start. */
export const enabledAddressesCall = controllerCall('b2b_partner_MallAddressController', 'paging', bookQuery(true), {
  preventToLogin: true,
})

/** Sorts the default address first. */
export const defaultFirst = <Address extends { isDefault?: boolean }>(addresses: Address[] = []) => [
  ...addresses.filter(({ isDefault }) => isDefault),
  ...addresses.filter(({ isDefault }) => !isDefault),
]

/** Only addresses of dealers are audited; all others can always be used. */
export const isUsable = ({ auditStatus: status }: Pick<MallAddress, 'auditStatus'>) =>
  !status || status === 'AUTH_PASS' || status === 'NO_AUTH'

export const CHOSEN_ADDRESS_KEY = 'chosenAddress'
