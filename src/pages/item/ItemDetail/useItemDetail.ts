import { useState } from 'react'
import { useCommonData } from '@/core/commonData'
import type { Pages } from '@/core/pages'
import { knownRole, useUser } from '@/core/session'
import { useFollowed } from '@/kit/useFollowed'
import { type DeliveryPlace, deliverTo, placeKey } from '@/shared/addresses/deliveryPlace'
import { useItemPreview } from '@/shared/goods/openItem'
import { canSend } from '@/shared/goods/saleStock'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { useRecord } from '@/shared/reading/useRecord'
import { getDeliveryTypesByRole } from '@/vocabulary/deliveryTypes'
import {
  alignQuantity,
  countingUnits,
  getCanSaleQty,
  getPriceByDeliveryType,
  hasStockFor,
  orderLimits,
} from '@/vocabulary/itemArithmetic'
import { isBuyer } from '@/vocabulary/roles'
import { getItemBaseInfo, getItemDynamicInfo, type ItemDynamicData, type ItemStaticData } from '../service'
import { auctionPhase } from './auctionPhase'
import { obstacleTo } from './purchase'
import { usePromotions } from './usePromotions'

/** The item of the page: what it is, what the buyer has chosen of it, and what follows from that. */
export function useItemDetail({ itemId, shopId, skuId }: Partial<Pages['ItemDetail']>) {
  const { role, deliveryAddress } = useCommonData()
  const address = deliveryAddress ?? noAddress
  const isAsked = !!itemId && !!shopId && shopId !== 'undefined'
  const isGuest = useUser() === null
  const preview = useItemPreview({ itemId, shopId })
  const base = useRecord({ getData: getItemBaseInfo, args: { itemId, shopId }, enabled: isAsked && !isGuest })
  const item = base.data

  const [chosenSku, setChosenSku] = useState<number>()
  const sku = item?.skuList.find(({ id, skuId: own }, index) =>
    chosenSku ? id === chosenSku : skuId ? own === Number(skuId) : index === 0,
  )
  const wanted = `${sku?.id}/${placeKey(address)}`
  const terms = useRecord({ getData: getOffer, args: { skuId: sku?.id, address, key: wanted }, enabled: !!sku, isOnShow: true })
  const loaded = useLast(terms.data)
  const offer: ItemDynamicData = loaded?.offer ?? {}
  const isCurrent = loaded?.key === wanted

  const [way, setWay] = useState<string>()
  const ways = getDeliveryTypesByRole(role)
  const method = ways.find(({ value }) => value === way) ?? ways[0]
  const price = getPriceByDeliveryType(offer.skuPrc, method?.value)

  // A warehouse is chosen for one SKU at one address; anything else begins with the first that sends it there.
  const [chosenStore, setChosenStore] = useState<{ id?: number; key: string }>()
  const stores = offer.storeInfo?.saleStockList ?? []
  const storeId = chosenStore?.key === loaded?.key ? chosenStore?.id : undefined
  const store = stores.find(({ storeHouseId }) => storeHouseId === storeId) ?? stores.find(canSend) ?? stores[0]
  const isFrozen = item?.itemStatusDict === 'FROZEN'
  const stock = isFrozen ? 0 : getCanSaleQty(offer, store?.storeHouseId)

  const units = countingUnits(offer.saleUnit, offer.salePrcUnit, offer.unitConvertList)
  const [unitId, setUnitId] = useFollowed(offer.saleUnit?.id)
  const unit = units.find(({ id }) => id === unitId)
  const limits = orderLimits(offer, stock)
  const hasStock = hasStockFor(offer, stock)
  const [asked, setQuantity] = useState<number>()

  const promotions = usePromotions({
    shopId: offer.shopId,
    skuId: offer.skuId,
    addressId: address.id,
    deliveryWay: method?.value,
    unitId: unitId ?? offer.saleUnit?.id,
  })
  const isReady = useLast((!!item && !!loaded && !promotions.isAwaited) || undefined)

  const [now, setNow] = useState(Date.now)
  useOnFocus(() => setNow(Date.now()))
  const phase = auctionPhase(offer.auctionActivityBO, now)
  const obstacle = obstacleTo({
    isGift: item?.itemTypeDict === 'GIFT',
    isInAuction: !!phase,
    isBuyer: !role || isBuyer(role),
    isCurrent,
    hasFailed: terms.failed,
    hasAddress: !!address.id,
    isAuthPass: !!offer.isAuthPass,
    price,
    hasStore: !!store?.storeHouseId,
    stock,
    hasStock,
    step: limits.step,
  })

  return {
    state: stateOf({
      isMissing: !isAsked || item === null || (!!item && !sku),
      hasFailed: base.failed || (terms.failed && !loaded),
      isReady: !!isReady,
    }),
    /** What is known of the item before it can be shown as a whole. */
    preview: item ?? preview,
    item: item ?? nothing,
    /** The SKU that is marked. `offer` and all that follows from it are another's until `isCurrent`. */
    sku,
    offer,
    isCurrent,
    setSku: (id: number) => (id === sku?.id ? void terms.refresh() : setChosenSku(id)),
    /** For when what is marked has not come. */
    retry: terms.failed && !isCurrent ? terms.refresh : undefined,
    /** Whether the marked SKU may be ordered, and if not, why. Whatever orders or offers asks here. */
    purchase: { isPossible: !obstacle, obstacle },
    phase,
    address,
    setAddress: deliverTo,
    ways,
    method,
    setWay,
    price,
    stores,
    store,
    setStore: (id: number) => loaded && setChosenStore({ id, key: loaded.key }),
    hasStock,
    /** What the warehouse has, also where more than that may be ordered. */
    stockInStore: isFrozen ? 0 : (store?.canSaleQty ?? 0),
    units,
    unit,
    setUnit: (id: number) => {
      setUnitId(id)
      setQuantity(undefined)
    },
    limits,
    /** In sale units, always one that can be ordered. */
    quantity: alignQuantity(asked ?? 0, limits),
    /** Without one, the smallest order. */
    setQuantity,
    promotions,
    refresh: async () => {
      setNow(Date.now())
      await Promise.all([base.refresh(), terms.refresh()])
    },
  }
}

export type ItemDetail = ReturnType<typeof useItemDetail>

const nothing: ItemStaticData = { id: 0 }

type Terms = { skuId?: number; address: DeliveryPlace; key: string }
async function getOffer({ skuId, address, key }: Terms) {
  // The ways of delivery, and with them the price, depend on the role.
  const [offer] = await Promise.all([getItemDynamicInfo(skuId, address), knownRole()])
  return { key, offer }
}

function stateOf({ isMissing, hasFailed, isReady }: Record<'isMissing' | 'hasFailed' | 'isReady', boolean>) {
  if (hasFailed) return 'failed'
  if (isMissing) return 'missing'
  return isReady ? 'ready' : 'loading'
}

const noAddress: DeliveryPlace = { id: 0 }

/** What was there last, while there is nothing. */
function useLast<T>(value: T | undefined) {
  const [last, setLast] = useState(value)
  if (value !== undefined && value !== last) setLast(value)
  return value ?? last
}
