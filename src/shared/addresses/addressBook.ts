import { refetch } from '@/core/commonData'
import { commitOptions, controller, type Paged, rowsOf } from '@/core/operations'
import { type RequestOptions, request } from '@/core/request'
import { type DistrictEntry, districtText, getReceiveLocation, type RegionAddress } from '@/vocabulary/addresses'
import { bookQuery, defaultFirst, isUsable, type MallAddress } from './bookCalls'
import type { DeliveryPlace } from './deliveryPlace'

/** The whole address book, starting with the default address. */
export const getAddressList = () => readBook(false)

/** The addresses that can be used for deliveries. */
export const getUsableAddresses = async () => (await getEnabledAddresses()).filter(isUsable)
/** Includes addresses under audit. */
export const getEnabledAddresses = () => readBook(true)

const readBook = async (onlyEnabled: boolean) =>
  defaultFirst(rowsOf(await operate<Paged<MallAddress>>('paging', bookQuery(onlyEnabled))))

/** The address as a single line, starting with the province. */
export const addressText = ({ districtList, poiName = '', detailAddress = '' }: DeliveryPlace) =>
  districtText(districtList) + poiName + detailAddress

export type AddressForm = {
  personName: string
  personPhone: string
  detailAddress: string
  districtList: Partial<RegionAddress>
}

/** Whether an address is in the dealer's sales area. */
export const checkValidate = (form: AddressForm) => operate<{ value?: boolean } | undefined>('validate', toRecord(form))
export const createAddress = (form: AddressForm) => change('create', { isDefault: false, ...toRecord(form) }, commitOptions)
export const updateDefaultAddress = (address: MallAddress) => change('setDefault', { ...address, isDefault: true })
export const updateAddress = (id: number, form: AddressForm) => change('edit', { id, ...toRecord(form) })
export const deleteAddress = (id: number) => change('delete', { id })

/** Finds an address with the same content. */
export async function findSameAddress(form: AddressForm) {
  const text = (address: DeliveryPlace) => [address.personName, address.personPhone, addressText(address)].join()
  return (await getAddressList()).find(address => text(address) === text(toRecord(form)))
}

/** Any change may affect the delivery address, even if the response is lost. */
const change = (operation: string, argument: object, options?: RequestOptions) =>
  operate(operation, argument, options).finally(() => refetch(['deliveryAddress']))

/** A district and its parents. */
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
