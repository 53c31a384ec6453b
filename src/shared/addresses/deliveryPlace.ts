import { AppState } from 'react-native'
import { commonData, refetch, refresh, watch } from '@/core/commonData'
import { entry, userRoutes } from '@/core/commonDataItems'
import { flow, type Paged } from '@/core/operations'
import { currentUser } from '@/core/session'
import { storage } from '@/platform/storage'
import { getAddressFromStorage, getReceiveAddress, getReceiveLocation, saveAddressInStorage } from '@/vocabulary/addresses'
import { CHOSEN_ADDRESS_KEY, defaultFirst, enabledAddressesCall, isUsable, type MallAddress } from './bookCalls'

// The delivery address of the whole client. Prices and stock depend on it, so requests for them must use it.

/** An address from the address book, or only a region. Either is enough for prices and stock, but an order needs an address. */
export type DeliveryPlace = Omit<MallAddress, 'id'> & { id?: number }

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** The current delivery address. Null if there is none, as for guests who have not chosen a region. */
    deliveryAddress: DeliveryPlace | null
    /** The buyer's choice. For an address it contains only the id. */
    chosenAddress: DeliveryPlace
  }
}

/** Uses the chosen address, or else the default or the first one. Addresses under audit are only used if there is no other. */
export const deliveryAddressItem = entry({
  name: 'deliveryAddress',
  isPersonal: true,
  url: enabledAddressesCall[0],
  options: enabledAddressesCall[1],
  excludeRoute: userRoutes,
  handleData: (answer?: Paged<MallAddress>) => {
    if (!answer) return chosenPlace()
    const addresses = defaultFirst(answer.data)
    const usable = addresses.filter(isUsable)
    return chosenPlace() ?? usable.find(({ id }) => id === commonData().chosenAddress?.id) ?? usable[0] ?? addresses[0] ?? null
  },
  // Guests have no address. If a signed-in user's address book fails to load, the address is unknown.
  onError: () => chosenPlace() ?? (currentUser() ? undefined : null),
})

/** The address book may have been changed on other devices. */
AppState.addEventListener('change', state => state === 'active' && void refresh(['deliveryAddress']))

function chosenPlace() {
  const { chosenAddress } = commonData()
  return chosenAddress?.id ? undefined : chosenAddress
}

/** Changes the delivery address for the whole client. */
export async function setDeliveryAddress(address: DeliveryPlace) {
  await refresh('chosenAddress', address.id ? { id: address.id } : address)
  await refresh('deliveryAddress', address)
  // The address may have been edited after the list had loaded from which it was chosen.
  if (address.id) void refetch(['deliveryAddress'])
}

/** Keeps the choice across reloads, as the backend does. */
watch(
  () => commonData().chosenAddress,
  chosen => {
    const kept = chosen ? storage.set(CHOSEN_ADDRESS_KEY, JSON.stringify(chosen)) : storage.remove(CHOSEN_ADDRESS_KEY)
    kept.catch(() => {})
    // The user has changed, so data loaded since then may belong to the old address.
    if (!chosen) void refetch(['deliveryAddress'])
  },
)

export async function restoreChosenAddress() {
  const kept = await storage.get(CHOSEN_ADDRESS_KEY)
  if (kept) await refresh('chosenAddress', JSON.parse(kept))
}

/**
 * A key that changes with the delivery address, on which prices depend. Components must pass the address; otherwise
 * React's compiler caches the first result.
 */
export function placeKey(place = commonData().deliveryAddress) {
  const { id, districtList = [] } = place ?? {}
  return [id, ...districtList.map(district => district.id)].join('/')
}

/** For requests that only accept a region. Falls back to the last region for guests and until the address is known. */
export async function deliveryRegion() {
  const { districtList } = commonData().deliveryAddress ?? {}
  return getReceiveLocation(districtList ? getReceiveAddress(districtList) : await getAddressFromStorage())
}

watch(placeKey, () => {
  const { districtList } = commonData().deliveryAddress ?? {}
  if (districtList) void saveAddressInStorage(getReceiveAddress(districtList))
})

/** The address in the format used by requests for prices and stock. */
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

/**
 * Some requests cannot include an address and use the one from the latest request that did. Wait for this promise before
 * sending them. Sends one address at a time, because the last one to arrive counts, and repeats one that has failed.
 */
export function addressSynced() {
  syncing = syncing
    .then(async () => {
      const send = sendAddress
      await send?.()
      if (sendAddress === send) sendAddress = undefined
    })
    .catch(() => {})
  return syncing
}

let syncing = Promise.resolve()
/** Given until the backend knows the latest address. */
let sendAddress: (() => Promise<unknown>) | undefined
watch(placeKey, (_, before) => {
  const { chosenAddress, deliveryAddress } = commonData()
  const { id: addressId, districtList } = deliveryAddress ?? {}
  // At first the backend uses the default address anyway.
  if (!districtList || (addressId && !before && !chosenAddress)) return
  sendAddress = () =>
    addressId
      ? flow('b2b_item_ItemPrimaryAggSearchFlow', { pageNo: 1, pageSize: 1, addressId }, { quiet: true })
      : flow('domain_trade2b_RenderCartFlow', { receiveLocation: { districtList } }, { quiet: true, preventToLogin: true })
  void addressSynced()
})
