import { AppState } from 'react-native'
import { commonData, refresh, refreshAnew, watch } from '@/core/commonData'
import { entry, userRoutes } from '@/core/commonDataItems'
import { flow, type Paged } from '@/core/operations'
import { currentUser } from '@/core/session'
import { storage } from '@/platform/storage'
import { getAddressFromStorage, getReceiveAddress, getReceiveLocation, saveAddressInStorage } from '@/vocabulary/addresses'
import { CHOSEN_ADDRESS_KEY, defaultFirst, isUsable, type MallAddress, usableBook } from './bookCalls'

// Where the mall delivers to. Prices and stock follow it everywhere: whoever asks for them takes the place from here.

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

/** The chosen address as the book has it now, else the default one, else the first; one under audit only where there is no other. */
export const deliveryAddressItem = entry({
  name: 'deliveryAddress',
  isPersonal: true,
  url: usableBook[0],
  options: usableBook[1],
  excludeRoute: userRoutes,
  handleData: (answer?: Paged<MallAddress>) => {
    if (!answer) return chosenPlace()
    const addresses = defaultFirst(answer.data)
    const usable = addresses.filter(isUsable)
    return chosenPlace() ?? usable.find(({ id }) => id === commonData().chosenAddress?.id) ?? usable[0] ?? addresses[0] ?? null
  },
  // A guest has none; of somebody else's book nothing is known then.
  onError: () => chosenPlace() ?? (currentUser() ? undefined : null),
})

/** Colleagues, and other devices, may have changed the book meanwhile. */
AppState.addEventListener('change', state => state === 'active' && void refresh(['deliveryAddress']))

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
    // Somebody else is served, and has never chosen: what has been read since may still stand for the old choice.
    if (!chosen) void refreshAnew(['deliveryAddress'])
  },
)

export async function recallChoice() {
  const kept = await storage.get(CHOSEN_ADDRESS_KEY)
  if (kept) await refresh('chosenAddress', JSON.parse(kept))
}

/** Changes with what prices depend on. Components say which place they mean: a call without one would never be repeated. */
export function placeKey(place = commonData().deliveryAddress) {
  const { id, districtList = [] } = place ?? {}
  return [id, ...districtList.map(district => district.id)].join('/')
}

/** For requests that know regions only. Until an address is known, and for guests, it is the last one. */
export async function deliveryRegion() {
  const { districtList } = commonData().deliveryAddress ?? {}
  return getReceiveLocation(districtList ? getReceiveAddress(districtList) : await getAddressFromStorage())
}

watch(placeKey, () => {
  const { districtList } = commonData().deliveryAddress ?? {}
  if (districtList) void saveAddressInStorage(getReceiveAddress(districtList))
})

/** An address as prices and stock are asked for. */
export const toPlace = ({ id, detailAddress, districtList }: DeliveryPlace) => ({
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
watch(placeKey, (_, before) => {
  const { chosenAddress, deliveryAddress } = commonData()
  const { id: addressId, districtList } = deliveryAddress ?? {}
  // To begin with, the mall takes the default address.
  if (!districtList || (addressId && !before && !chosenAddress)) return
  const request = addressId
    ? flow('b2b_item_ItemPrimaryAggSearchFlow', { pageNo: 1, pageSize: 1, addressId }, { quiet: true })
    : flow('domain_trade2b_RenderCartFlow', { receiveLocation: { districtList } }, { quiet: true, preventToLogin: true })
  told = request.catch(() => {})
})
