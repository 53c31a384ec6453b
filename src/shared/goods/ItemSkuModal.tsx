import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import { useRecord } from '@/shared/reading/useRecord'
import { formatPrice } from '@/vocabulary/formatPrice'
import { SKU_STATUS_TYPE } from '@/vocabulary/items'
import { choiceOf, findSku, type SkuChoice } from '@/vocabulary/skuMatrix'
import { getItemDynamicInfo, getItemStaticInfo, type SkuRecord } from './itemSkus'
import { itemIdOf, type ProductCardItem } from './ProductFrame'
import { Skus } from './Skus'

type Props = {
  visible: boolean
  item: Pick<ProductCardItem, 'itemId' | 'id' | 'shopId' | 'mainImage'>
  onClose: () => void
  /** Chosen at first; without it the cheapest. */
  defaultSkuId?: number
  /** Gets the chosen SKU from the button "加入购物车". */
  handleSubmit?: (sku: SkuRecord) => void
  /** In place of that button. `addCartDisable`: the SKU is not, or not yet known to be, for sale. */
  renderFooter?: (choice: { selectedSku?: SkuRecord; addCartDisable: boolean }) => ReactNode
}

/** The sheet in which one SKU of a product is chosen without opening the product's page. */
export const ItemSkuModal = (props: Props) => <Sheet key={`${props.item.shopId}/${itemIdOf(props.item)}`} {...props} />

function Sheet({ visible, item, onClose, defaultSkuId, handleSubmit, renderFooter }: Props) {
  const { formatMessage } = useIntl()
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

  const submit = () => {
    if (selectedSku) handleSubmit?.(selectedSku)
    onClose()
  }

  return (
    <CommonModal
      visible={visible}
      title={formatMessage({ id: 'trade.itemDetail.sku.selectRule', defaultMessage: '选择规格' })}
      onClose={onClose}
      footerProps={{
        btnText: formatMessage({ id: 'item.actionBar.addCart', defaultMessage: '加入购物车' }),
        disabled: addCartDisable,
        loading: status.loading,
        onPress: submit,
        renderFooter: renderFooter && (() => renderFooter({ selectedSku, addCartDisable })),
        style: styles.button,
      }}
    >
      {offer.data ? (
        <>
          <View style={styles.head}>
            <ProductImage src={selectedSku?.image ?? item.mainImage} size={108} style={styles.picture} />
            <View style={styles.facts}>
              <FormatFee fee={formatPrice({ price: selectedSku?.salePrc?.value })} size={20} sideSize={16} />
              <Text style={styles.values}>
                {selectedSku?.attributes?.map(({ attrVal }) => attrVal).join(' ') ||
                  formatMessage({ id: 'trade.itemDetail.default', defaultMessage: '默认' })}
              </Text>
            </View>
          </View>
          <Skus skuAttributes={offer.data.skuAttributes ?? []} skus={skus} choice={choice} onChange={setChanged} />
        </>
      ) : (
        offer.loading && <Loading style={styles.loading} />
      )}
    </CommonModal>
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
  head: { flexDirection: 'row', gap: 12, paddingTop: 8 },
  picture: { borderWidth: 1, borderColor: '$lightGrayBorder', borderRadius: '$radius_sm' },
  facts: { flex: 1, justifyContent: 'center', gap: 8 },
  values: texts.body,
  // About as high as what comes, so that the sheet does not jump.
  loading: { height: 280, margin: 0 },
  button: { height: 40 },
})
