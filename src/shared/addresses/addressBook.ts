import { commonData, refresh, watch } from '@/core/commonData'
import { entry, userRoutes } from '@/core/commonDataItems'
import { controller, flow, type Paged, rowsOf } from '@/core/operations'
import { request } from '@/core/request'
import { currentUser } from '@/core/session'
import { storage } from '@/platform/storage'
import {
  type DistrictEntry,
  districtText,
  getReceiveAddress,
  getReceiveLocation,
  type RegionAddress,
  saveAddressInStorage,
} from '@/vocabulary/addresses'
import { bookQuery, CHOSEN_ADDRESS_KEY, defaultFirst, usableBook } from './bookCalls'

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

/** An address of the book, or a place alone: prices and stock follow either, an order needs the address. */
export type DeliveryPlace = Omit<MallAddress, 'id'> & { id?: number }

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** Where the mall delivers to. Null when nothing is known of that, as for a guest. */
    deliveryAddress: DeliveryPlace | null
    /** What the buyer has chosen: of an address only its id. */
    chosenAddress: DeliveryPlace
  }
}

/** The chosen address as the book has it now, else the default one, else the first. */
export const deliveryAddressItem = entry({
  name: 'deliveryAddress',
  isPersonal: true,
  url: usableBook[0],
  options: usableBook[1],
  excludeRoute: userRoutes,
  handleData: (answer?: Paged<MallAddress>) => {
    if (!answer) return chosenPlace()
    const addresses = defaultFirst(answer.data)
    return chosenPlace() ?? addresses.find(({ id }) => id === commonData().chosenAddress?.id) ?? addresses[0] ?? null
  },
  // A guest has none; of somebody else's book nothing is known then.
  onError: () => chosenPlace() ?? (currentUser() ? undefined : null),
})

function chosenPlace() {
  const { chosenAddress } = commonData()
  return chosenAddress?.id ? undefined : chosenAddress
}

/** From now on the whole client shows what is delivered there, at what price. */
export async function deliverTo(address: DeliveryPlace) {
  await refresh('chosenAddress', address.id ? { id: address.id } : address)
  await refresh('deliveryAddress', address)
}

/** It outlasts a reload, as the mall remembers it, too. */
watch(
  () => commonData().chosenAddress,
  chosen => {
    const kept = chosen ? storage.set(CHOSEN_ADDRESS_KEY, JSON.stringify(chosen)) : storage.remove(CHOSEN_ADDRESS_KEY)
    kept.catch(() => {})
  },
)

export async function recallChoice() {
  const kept = await storage.get(CHOSEN_ADDRESS_KEY)
  if (kept) await refresh('chosenAddress', JSON.parse(kept))
}

/** Changes with what prices depend on. Components say which place they mean: a call without one would never be repeated. */
export function deliveryPlace(place = commonData().deliveryAddress) {
  const { id, districtList = [] } = place ?? {}
  return [id, ...districtList.map(district => district.id)].join('/')
}

/** The cart and the choice of a SKU ask for a region; guests go on with the last one. */
watch(deliveryPlace, () => {
  const { districtList } = commonData().deliveryAddress ?? {}
  if (districtList) void saveAddressInStorage(getReceiveAddress(districtList))
})

/** An address as prices and stock are asked for. */
export const toPlace = ({ id, detailAddress, districtList }: Partial<MallAddress>) => ({
  id,
  detailAddress,
  districtList: districtList?.map(({ id, districtCode, districtLevel, districtName }) => ({
    id,
    districtCode,
    districtLevel,
    districtName,
  })),
})

/** For requests that cannot name the address that they are for: the mall has heard of it in one that can. */
export const addressTold = () => told

let told: Promise<unknown> = Promise.resolve()
watch(deliveryPlace, (_, before) => {
  const { chosenAddress, deliveryAddress } = commonData()
  const { id: addressId, districtList } = deliveryAddress ?? {}
  // To begin with, the mall takes the default address.
  if (!districtList || (addressId && !before && !chosenAddress)) return
  const request = addressId
    ? flow('b2b_item_ItemPrimaryAggSearchFlow', { pageNo: 1, pageSize: 1, addressId }, { quiet: true })
    : flow('domain_trade2b_RenderCartFlow', { receiveLocation: { districtList } }, { quiet: true, preventToLogin: true })
  told = request.catch(() => {})
})

/** The whole address book, the default address first. */
export const getAddressList = () => readBook(false)

/** The addresses that goods can be delivered to. */
export const getUsableAddresses = async () => (await readBook(true)).filter(isUsable)

const readBook = async (onlyEnabled: boolean) =>
  defaultFirst(rowsOf(await operate<Paged<MallAddress>>('paging', bookQuery(onlyEnabled))))

/** Only a dealer's addresses are audited. */
export const isUsable = ({ auditStatus = 'NO_AUTH' }: MallAddress) => ['AUTH_PASS', 'NO_AUTH'].includes(auditStatus)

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
export const createAddress = (form: AddressForm) => change('create', { isDefault: false, ...toRecord(form) })
export const updateDefaultAddress = (address: MallAddress) => change('setDefault', { ...address, isDefault: true })
export const updateAddress = (id: number, form: AddressForm) => change('edit', { id, ...toRecord(form) })
export const deleteAddress = (id: number) => change('delete', { id })

/** Whatever changes the book may change where the mall delivers to. */
async function change(operation: string, argument: object) {
  await operate(operation, argument)
  await refresh(['deliveryAddress'])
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
