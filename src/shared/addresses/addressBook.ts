import { refresh } from '@/core/commonData'
import { controller, once, type Paged, rowsOf } from '@/core/operations'
import { type RequestOptions, request } from '@/core/request'
import { type DistrictEntry, districtText, getReceiveLocation, type RegionAddress } from '@/vocabulary/addresses'
import { bookQuery, defaultFirst, isUsable, type MallAddress } from './bookCalls'
import type { DeliveryPlace } from './deliveryPlace'

/** The whole address book, the default address first. */
export const getAddressList = () => readBook(false)

/** The addresses that goods can be delivered to. */
export const getUsableAddresses = async () => (await getEnabledAddresses()).filter(isUsable)
/** Also those whose audit is not over. */
export const getEnabledAddresses = () => readBook(true)

const readBook = async (onlyEnabled: boolean) =>
  defaultFirst(rowsOf(await operate<Paged<MallAddress>>('paging', bookQuery(onlyEnabled))))

/** The address in one text, from the province down. */
export const addressText = ({ districtList, poiName = '', detailAddress = '' }: DeliveryPlace) =>
  districtText(districtList) + poiName + detailAddress

export type AddressForm = {
  personName: string
  personPhone: string
  detailAddress: string
  districtList: Partial<RegionAddress>
}

/** Whether an address lies in the dealer's sales area. */
export const checkValidate = (form: AddressForm) => operate<{ value?: boolean } | undefined>('validate', toRecord(form))
export const createAddress = (form: AddressForm) => change('create', { isDefault: false, ...toRecord(form) }, once)
export const updateDefaultAddress = (address: MallAddress) => change('setDefault', { ...address, isDefault: true })
export const updateAddress = (id: number, form: AddressForm) => change('edit', { id, ...toRecord(form) })
export const deleteAddress = (id: number) => change('delete', { id })

/** The address of the book that says the same. */
export async function findAlike(form: AddressForm) {
  const text = (address: DeliveryPlace) => [address.personName, address.personPhone, addressText(address)].join()
  return (await getAddressList()).find(address => text(address) === text(toRecord(form)))
}

/** Whatever changes the book may change where the mall delivers to, also when its answer is lost. */
const change = (operation: string, argument: object, options?: RequestOptions) =>
  operate(operation, argument, options).finally(() => refresh(['deliveryAddress']))

/** A district with the levels above it. */
export const getParentDistrict = (regionId: number | string) =>
  request<DistrictEntry[]>('/api/basic/district/page', { data: { regionId } })

const operate = <T>(operation: string, argument: object, options?: RequestOptions) =>
  controller<T>('b2b_partner_MallAddressController', operation, argument, options)

const toRecord = ({ personName, personPhone, detailAddress, districtList }: AddressForm) => ({
  personName,
  personPhone,
  detailAddress,
  ...getReceiveLocation(districtList, 4),
})
