import { commonData, refresh } from '@/core/commonData'
import { controller, type Paged, request } from '@/core/request'
import { type DistrictEntry, districtText, getReceiveLocation, type RegionAddress } from '@/vocabulary/addresses'
import { queryClient } from './queryClient'
import { refJson } from './refJson'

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
  auditStatus?: string
  addressStatus?: string
  districtList?: DistrictEntry[]
}

/** What is handed to order confirmation. Whoever adds a field declares it by merging into this interface. */
export interface PreOrderCommonData {
  /** Where the buyer wants to receive: prices, stock and orders follow it. */
  selectedAddress?: MallAddress
}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    preOrderCommonData: PreOrderCommonData
  }
}

/** The whole address book, the default address first. */
export async function getAddressList(onlyEnabled = false): Promise<MallAddress[]> {
  const answer = await operate<Paged<MallAddress>>('paging', {
    queryParams: { page: { no: 1, size: 100 } },
    ...(onlyEnabled && { addressStatus: 'ENABLED' }),
  })
  const addresses = refJson.parse<Paged<MallAddress> | null>(JSON.stringify(answer ?? null))?.data ?? []
  return [...addresses.filter(({ isDefault }) => isDefault), ...addresses.filter(({ isDefault }) => !isDefault)]
}

/** Whether a dealer may have goods delivered there. */
export const isAudited = ({ auditStatus = '' }: MallAddress) => ['AUTH_PASS', 'NO_AUTH'].includes(auditStatus)

/** The address in one text, from the province down. */
export const addressText = ({ districtList, poiName = '', detailAddress = '' }: MallAddress) =>
  districtText(districtList) + poiName + detailAddress

/** Makes an address the one to deliver to, for the whole client; without one, none is chosen any more. */
export async function selectAddress(selectedAddress?: MallAddress) {
  const before = getSelected()
  await refresh('preOrderCommonData', current => ({ ...current, selectedAddress }))
  // Prices and stock depend on it, so every page in the stack asks for them anew.
  if (placeOf(before) !== placeOf(selectedAddress)) queryClient.invalidateQueries()
}

export type AddressForm = {
  personName: string
  personPhone: string
  detailAddress: string
  districtList: Partial<RegionAddress>
}

/** Whether an address lies in the dealer's sales area. */
export const checkValidate = (form: AddressForm) => operate<{ value?: boolean } | undefined>('validate', toRecord(form))
export const createAddress = (form: AddressForm) => operate('create', { isDefault: false, ...toRecord(form) })
export const updateDefaultAddress = (address: MallAddress) => operate('setDefault', { ...address, isDefault: true })

export async function updateAddress(id: number, form: AddressForm) {
  const changes = toRecord(form)
  await operate('edit', { id, ...changes })
  const selected = getSelected()
  if (selected?.id === id) await selectAddress({ ...selected, ...changes })
}

export async function deleteAddress(id: number) {
  await operate('delete', { id })
  if (getSelected()?.id === id) await selectAddress(undefined)
}

/** A district with the levels above it. */
export const getParentDistrict = (regionId: number | string) =>
  request<DistrictEntry[]>('/api/basic/district/page', { data: { regionId } })

const operate = <T>(operation: string, argument: object) =>
  controller<T>('b2b_partner_MallAddressController', operation, argument)

const toRecord = ({ personName, personPhone, detailAddress, districtList }: AddressForm) => ({
  personName,
  personPhone,
  detailAddress,
  ...getReceiveLocation(districtList, 4),
})

const getSelected = () => commonData().preOrderCommonData?.selectedAddress
const placeOf = (address?: MallAddress) => [address?.id, address?.districtList?.map(({ id }) => id)].join()
