import { useEffect, useState } from 'react'
import { useCommonData } from '@/core/commonData'
import type { Pages } from '@/core/pages'
import { requireRoles, useUser } from '@/core/session'
import { useSyncedState } from '@/kit/useSyncedState'
import { type DeliveryPlace, placeKey, setDeliveryAddress } from '@/shared/addresses/deliveryPlace'
import { useDraft } from '@/shared/forms/useDraft'
import { getItemDynamicInfo, type ItemDynamicData } from '@/shared/goods/itemSkus'
import { useItemPreview } from '@/shared/goods/openItem'
import { purchaseTermsOf } from '@/shared/goods/purchase'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { useRecord } from '@/shared/reading/useRecord'
import { countingUnits } from '@/vocabulary/itemArithmetic'
import { SKU_STATUS_TYPE } from '@/vocabulary/items'
import { getItemBaseInfo, type ItemStaticData } from '../service'
import { usePromotions } from './usePromotions'

type Choices = {
  chosenSku?: number
  way?: string
  /** Only valid for one SKU and address. */
  chosenStore?: { id?: number; key: string }
  /** `undefined` selects the minimum order quantity. */
  quantity?: number
}

/** State of the item page: the item, the buyer's choices, and the resulting terms. */
export function useItemDetail({ itemId, shopId, skuId }: Partial<Pages['ItemDetail']>) {
  const { role, deliveryAddress } = useCommonData()
  const address = deliveryAddress ?? noAddress
  const isAsked = !!itemId && !!shopId && shopId !== 'undefined'
  const isGuest = useUser() === null
  const preview = useItemPreview({ itemId, shopId })
  const base = useRecord({ getData: getItemBaseInfo, args: { itemId, shopId }, enabled: isAsked && !isGuest })
  const item = base.data

  // Kept like the input of a form if the session ends.
  const [{ chosenSku, way, chosenStore, quantity: asked }, choose] = useDraft<Choices>(undefined, { isCarried: true })
  const sku =
    chosenSku || skuId
      ? item?.skuList.find(({ id, skuId: own }) => (chosenSku ? id === chosenSku : own === Number(skuId)))
      : (item?.skuList.find(({ skuStatusDict }) => skuStatusDict === SKU_STATUS_TYPE.ENABLED) ?? item?.skuList[0])
  const wanted = `${sku?.id}/${placeKey(address)}`
  const terms = useRecord({ getData: getOffer, args: { skuId: sku?.id, address, key: wanted }, enabled: !!sku, isOnShow: true })
  const loaded = useLastDefined(terms.data)
  const offer: ItemDynamicData = loaded?.offer ?? {}
  const isCurrent = loaded?.key === wanted

  const [now, setNow] = useState(Date.now)
  useOnFocus(() => setNow(Date.now()))
  // A warehouse may also be chosen while another SKU or address loads.
  const isStoreCurrent = !!chosenStore && [wanted, loaded?.key].includes(chosenStore.key)
  const isChosenEarly = !!deliveryAddress && chosenStore?.key === `${sku?.id}/${placeKey(noAddress)}`
  useEffect(() => {
    // The address has loaded after the choice, which now applies to it.
    if (isChosenEarly) choose({ chosenStore: { id: chosenStore?.id, key: wanted } })
  }, [isChosenEarly])
  const { obstacle, phase, ...sale } = purchaseTermsOf({
    item: item ?? undefined,
    sku,
    offer,
    isCurrent,
    hasFailed: terms.failed,
    role,
    address,
    now,
    way,
    storeId: isStoreCurrent ? chosenStore?.id : undefined,
    asked,
  })

  const units = countingUnits(offer.saleUnit, offer.salePrcUnit, offer.unitConvertList)
  const [unitId, setUnitId] = useSyncedState(offer.saleUnit?.id)
  const unit = units.find(({ id }) => id === unitId)

  const promotions = usePromotions({
    shopId: offer.shopId,
    skuId: offer.skuId,
    addressId: address.id,
    deliveryWay: sale.method?.value,
    unitId: unitId ?? offer.saleUnit?.id,
  })
  const isReady = useLastDefined((!!item && !!loaded && !promotions.isAwaited) || undefined)

  return {
    state: stateOf({
      isMissing: !isAsked || item === null || (!!item && !sku),
      hasFailed: base.failed || (terms.failed && !loaded),
      isReady: !!isReady,
    }),
    /** The item, or the data from the list until it has loaded. */
    preview: item ?? preview,
    item: item ?? nothing,
    /** The selected SKU. `offer` and everything derived from it belong to the previous SKU until `isCurrent`. */
    sku,
    offer,
    isCurrent,
    setSku: (id: number) => (id === sku?.id ? void terms.refresh() : choose({ chosenSku: id })),
    /** Given when the selected SKU failed to load. */
    retry: terms.failed && !isCurrent ? terms.refresh : undefined,
    /** Whether the selected SKU can be ordered, and the reason if not. Every way to order or bid checks this. */
    purchase: { isPossible: !obstacle, obstacle },
    phase,
    address,
    setAddress: setDeliveryAddress,
    /** Delivery method, warehouse, quantity (in sale units, always orderable) and price. */
    ...sale,
    setWay: (to?: string) => choose({ way: to }),
    setStore: (id: number) => choose({ chosenStore: { id, key: wanted } }),
    units,
    unit,
    setUnit: (id: number) => {
      // Selecting the same unit again must not reset the quantity.
      if (id === unitId) return
      setUnitId(id)
      choose({ quantity: undefined })
    },
    setQuantity: (quantity?: number) => choose({ quantity }),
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
  const [offer] = await Promise.all([getItemDynamicInfo(skuId, address), requireRoles()])
  return { key, offer }
}

function stateOf({ isMissing, hasFailed, isReady }: Record<'isMissing' | 'hasFailed' | 'isReady', boolean>) {
  if (hasFailed) return 'failed'
  if (isMissing) return 'missing'
  return isReady ? 'ready' : 'loading'
}

const noAddress: DeliveryPlace = { id: 0 }

/** Keeps the last defined value. */
function useLastDefined<T>(value: T | undefined) {
  const [last, setLast] = useState(value)
  if (value !== undefined && value !== last) setLast(value)
  return value ?? last
}
