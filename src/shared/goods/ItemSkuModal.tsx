import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { useUser } from '@/core/session'
import { Button } from '@/kit/Button'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { Retry } from '@/shared/page/Retry'
import { useRecord } from '@/shared/reading/useRecord'
import { yuan } from '@/vocabulary/formatPrice'
import { numberIn, orderLimits } from '@/vocabulary/itemArithmetic'
import { SKU_STATUS_TYPE } from '@/vocabulary/items'
import { choiceOf, findSku, openAttribute, type SkuChoice } from '@/vocabulary/skuMatrix'
import { getItemDynamicInfo, getItemStaticInfo, type SkuRecord } from './itemSkus'
import { itemIdOf, type ProductCardItem } from './ProductFrame'
import { SkuFrame } from './SkuFrame'
import { Skus } from './Skus'

type Props = {
  visible: boolean
  item: Pick<ProductCardItem, 'itemId' | 'id' | 'shopId' | 'mainImage' | 'lowPrc'>
  onClose: () => void
  /** Chosen at first; without it the cheapest. */
  defaultSkuId?: number
  /** Gets the chosen SKU from the button "加入购物车", with its price and the quantity that the sheet has named. */
  handleSubmit?: (sku: SkuRecord, quantity: number) => void
  /** In place of that button. `addCartDisable`: the SKU is not, or not yet known to be, for sale. */
  renderFooter?: (choice: { selectedSku?: SkuRecord; addCartDisable: boolean }) => ReactNode
}

/** The sheet in which one SKU of a product is chosen without opening the product's page. */
export const ItemSkuModal = (props: Props) => <Sheet key={`${props.item.shopId}/${itemIdOf(props.item)}`} {...props} />

function Sheet({ visible, item, onClose, defaultSkuId, handleSubmit, renderFooter }: Props) {
  const { formatMessage } = useIntl()
  const user = useUser()
  const { shopId } = item
  const itemId = itemIdOf(item)
  const offer = useRecord({ getData: getItemStaticInfo, args: { itemId, shopId }, enabled: !!itemId && !!shopId })
  const skus = cheapestFirst(offer.data?.skuList)
  const [changed, setChanged] = useState<SkuChoice>()
  const choice = changed ?? choiceOf(skus.find(({ skuId }) => skuId === defaultSkuId) ?? skus[0])
  const selectedSku = findSku(skus, choice)

  const status = useRecord({ getData: getItemDynamicInfo, args: { skuId: selectedSku?.id, shopId }, enabled: !!selectedSku })
  const isForSale = !status.loading && !!status.data && status.data.skuStatusDict !== SKU_STATUS_TYPE.DISABLED
  const addCartDisable = !selectedSku || !isForSale
  const terms = status.data ?? {}
  // Until the product has been read, its list's price stands in.
  const price = numberIn(terms.skuPrc?.salePrc) ?? numberIn(offer.data ? selectedSku?.salePrc : item.lowPrc)
  /** There is no quantity to choose: it is the smallest order. */
  const { min: quantity } = orderLimits(terms, 0)

  const submit = () => {
    if (selectedSku) handleSubmit?.({ ...selectedSku, salePrc: { value: price } }, quantity)
    onClose()
  }
  const attributes = offer.data?.skuAttributes ?? []
  const open = openAttribute(attributes, choice)
  const bill = `${quantity}${terms.saleUnit?.unitName ?? '件'}${quantity > 1 ? '起订' : ''}`

  return (
    <SkuFrame
      visible={visible}
      onClose={onClose}
      picture={selectedSku?.image ?? item.mainImage}
      price={price}
      label={
        Object.values(choice).join(' ') ||
        (offer.data ? formatMessage({ id: 'trade.itemDetail.default', defaultMessage: '默认' }) : '')
      }
      isStale={!selectedSku}
      note={
        open
          ? `请选择${open}`
          : status.data && !isForSale
            ? '该规格暂不可售，请选择其他规格'
            : handleSubmit && isForSale && user && price !== undefined && `${bill}，合计${yuan(price * quantity)}`
      }
      buttons={
        renderFooter?.({ selectedSku, addCartDisable }) ?? (
          <Button
            type="primary"
            rank="page"
            disabled={addCartDisable}
            loading={status.loading}
            style={styles.button}
            onPress={submit}
          >
            {formatMessage({ id: 'item.actionBar.addCart', defaultMessage: '加入购物车' })}
          </Button>
        )
      }
    >
      {offer.data ? (
        <Skus skuAttributes={attributes} skus={skus} choice={choice} onChange={setChanged} />
      ) : (
        <View style={styles.waiting}>{offer.failed ? <Retry onPress={offer.refresh} /> : <Loading />}</View>
      )}
    </SkuFrame>
  )
}

/** The SKUs on offer; one without a price comes last. */
function cheapestFirst(skus: SkuRecord[] = []) {
  const price = ({ salePrc }: SkuRecord) => Number(salePrc?.value ?? Number.MAX_VALUE)
  return skus
    .filter(({ skuStatusDict }) => skuStatusDict === SKU_STATUS_TYPE.ENABLED)
    .map(sku => ({ ...sku, attributes: sku.attributes ?? sku.sku?.attributes ?? [] }))
    .sort((a, b) => price(a) - price(b))
}

const styles = createStyle({
  // About as high as what comes, so that the sheet does not jump.
  waiting: { height: 170, alignItems: 'center', justifyContent: 'center' },
  button: { flex: 1 },
})
