import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl, useTranslate } from '@/core/intl'
import { useUser } from '@/core/session'
import { Button } from '@/kit/Button'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { AddressSelectModal } from '@/shared/addresses/AddressSelectModal'
import { type DeliveryPlace, setDeliveryAddress } from '@/shared/addresses/deliveryPlace'
import { Retry } from '@/shared/page/Retry'
import { useRecord } from '@/shared/reading/useRecord'
import { formatPrice } from '@/vocabulary/formatPrice'
import { moneyValue, priceUnitsPerSaleUnit } from '@/vocabulary/itemArithmetic'
import { SKU_STATUS_TYPE } from '@/vocabulary/items'
import { choiceOf, findSku, firstUnselectedAttribute, type SkuChoice } from '@/vocabulary/skuMatrix'
import { getItemDynamicInfo, getItemStaticInfo, type ItemDynamicData, type SkuRecord } from './itemSkus'
import { itemIdOf, type ProductCardItem } from './ProductFrame'
import { obstacleTexts, purchaseTermsOf } from './purchase'
import { SkuFrame } from './SkuFrame'
import { Skus } from './Skus'

/** A SKU with its minimum quantity and the terms shown in the sheet. */
export type QuickOrder = {
  sku: SkuRecord
  quantity: number
  price?: number
  place: DeliveryPlace
  way?: string
  storeHouseId?: number
}

type Props = {
  visible: boolean
  item: Pick<ProductCardItem, 'itemId' | 'id' | 'shopId' | 'mainImage' | 'lowPrc'>
  onClose: () => void
  /** The initially selected SKU; by default the cheapest. */
  defaultSkuId?: number
  /** Address and delivery type, if they are already fixed. */
  place?: DeliveryPlace
  way?: string
  /** Called by the button "加入购物车". */
  handleSubmit?: (order: QuickOrder) => void
  /** Replaces that button. `addCartDisable`: the SKU cannot be ordered, or that is not known yet. */
  renderFooter?: (choice: { selectedSku?: SkuRecord; addCartDisable: boolean }) => ReactNode
}

/** A sheet for choosing a SKU without opening the product's page. */
export const ItemSkuModal = (props: Props) => <Sheet key={`${props.item.shopId}/${itemIdOf(props.item)}`} {...props} />

function Sheet({ visible, item, onClose, defaultSkuId, handleSubmit, renderFooter, ...settled }: Props) {
  const { formatMessage } = useIntl()
  const translate = useTranslate()
  const user = useUser()
  const { role, deliveryAddress } = useCommonData()
  const { shopId } = item
  const itemId = itemIdOf(item)
  const known = useRecord({ getData: getItemStaticInfo, args: { itemId, shopId }, enabled: !!itemId && !!shopId })
  const skus = cheapestFirst(known.data?.skuList)
  const [changed, setChanged] = useState<SkuChoice>()
  const choice = changed ?? choiceOf(skus.find(({ skuId }) => skuId === defaultSkuId) ?? skus[0])
  const selectedSku = findSku(skus, choice)

  const place = settled.place ?? deliveryAddress ?? nowhere
  const terms = useRecord({
    getData: getTerms,
    args: { skuId: selectedSku?.id, place },
    enabled: !!selectedSku,
  })
  const offer = terms.data ?? {}
  const [now] = useState(Date.now)
  const { obstacle, method, limits, ...sale } = purchaseTermsOf({
    item: known.data,
    sku: selectedSku,
    offer,
    isCurrent: !!terms.data && !terms.loading,
    hasFailed: terms.failed,
    role,
    address: place,
    now,
    way: settled.way,
  })
  const isWaiting = obstacle === 'loading' || obstacle === 'failed'
  const addCartDisable = !selectedSku || (!!obstacle && obstacle !== 'address')
  // Until the SKU's own price has loaded, show the one from the list.
  const price = (terms.data && sale.price) ?? moneyValue((selectedSku ?? skus[0])?.salePrc ?? item.lowPrc)

  const [isChoosingPlace, setChoosingPlace] = useState(false)
  const submit = () => {
    if (obstacle === 'address') return setChoosingPlace(true)
    const terms = { quantity: limits.min, price, place, way: method?.value, storeHouseId: sale.store?.storeHouseId }
    if (selectedSku) handleSubmit?.({ sku: selectedSku, ...terms })
    onClose()
  }
  const attributes = known.data?.skuAttributes ?? []
  const open = firstUnselectedAttribute(attributes, choice)
  const isGone = !!known.data && !skus.length
  const reason = isGone ? '已下架' : open ? `请选择${open}` : obstacle && !isWaiting && translate(obstacleTexts[obstacle])

  return (
    <SkuFrame
      visible={visible}
      onClose={onClose}
      picture={selectedSku?.image ?? item.mainImage}
      price={price}
      unit={offer.salePrcUnit?.unitName}
      label={
        Object.values(choice).join(' ') ||
        (known.data ? formatMessage({ id: 'trade.itemDetail.default', defaultMessage: '默认' }) : '')
      }
      state={terms.failed && <Retry onPress={terms.refresh} />}
      isStale={!selectedSku}
      note={reason || (handleSubmit && !isWaiting && user && billOf(offer, limits.min, price))}
      buttons={
        renderFooter?.({ selectedSku, addCartDisable }) ?? (
          <Button
            type="primary"
            rank="page"
            disabled={addCartDisable}
            loading={terms.loading}
            style={styles.button}
            onPress={submit}
          >
            {formatMessage({ id: 'item.actionBar.addCart', defaultMessage: '加入购物车' })}
          </Button>
        )
      }
    >
      {known.data ? (
        <Skus skuAttributes={attributes} skus={skus} choice={choice} onChange={setChanged} />
      ) : (
        <View style={styles.waiting}>{known.failed ? <Retry onPress={known.refresh} /> : <Loading />}</View>
      )}
      <AddressSelectModal
        visible={isChoosingPlace}
        defaultValue={place}
        onChange={setDeliveryAddress}
        onClose={() => setChoosingPlace(false)}
      />
    </SkuFrame>
  )
}

const nowhere: DeliveryPlace = {}

const getTerms = ({ skuId, place }: { skuId?: number; place: DeliveryPlace }) => getItemDynamicInfo(skuId, place)

/** The quantity cannot be changed here, so the sheet shows the total for the minimum order. */
function billOf({ saleUnit, salePrcUnit, unitConvertList }: ItemDynamicData, quantity: number, price?: number) {
  const perUnit = priceUnitsPerSaleUnit(saleUnit, salePrcUnit, unitConvertList)
  const order = `${quantity}${saleUnit?.unitName ?? '件'}${quantity > 1 ? '起订' : ''}`
  return price !== undefined && perUnit ? `${order}，合计￥${formatPrice({ price: price * perUnit * quantity })}` : order
}

/** The available SKUs, sorted by price; those without a price come last. */
function cheapestFirst(skus: SkuRecord[] = []) {
  const price = ({ salePrc }: SkuRecord) => Number(salePrc?.value ?? Number.MAX_VALUE)
  return skus
    .filter(({ skuStatusDict }) => skuStatusDict === SKU_STATUS_TYPE.ENABLED)
    .map(sku => ({ ...sku, attributes: sku.attributes ?? sku.sku?.attributes ?? [] }))
    .sort((a, b) => price(a) - price(b))
}

const styles = createStyle({
  // About the height of the content, so that the sheet does not jump.
  waiting: { height: 170, alignItems: 'center', justifyContent: 'center' },
  button: { flex: 1 },
})
