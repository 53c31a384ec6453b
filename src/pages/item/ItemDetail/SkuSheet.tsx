import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ChoiceChip } from '@/shared/dialogs/ChoiceChip'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Skus } from '@/shared/goods/Skus'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice } from '@/vocabulary/formatPrice'
import { choiceOf, findSku, type SkuChoice } from '@/vocabulary/skuMatrix'
import { BarButton } from './BarButton'
import { SkuQuantity } from './SkuQuantity'
import { skuLabel } from './skuLabel'
import type { ItemDetail } from './useItemDetail'
import { usePurchase } from './usePurchase'

/** Which buttons the sheet offers: those of both ways to order, unless it was opened for one. */
export type SheetSource = 'origin' | 'add-cart' | 'buy-now'

type Props = { visible: boolean; source: SheetSource; detail: ItemDetail; onClose: () => void }

/** The sheet in which SKU, quantity and unit are chosen, and the order is made. */
export function SkuSheet({ visible, source, detail, onClose }: Props) {
  const { formatMessage } = useIntl()
  const { item, sku, setSku, offer, isCurrent, hasFailed, price, hasStock } = detail
  const { skuList = [], skuAttributes = [] } = item
  const [choice, setChoice] = useState<SkuChoice>(() => choiceOf(sku))
  const { addCart, buyNow } = usePurchase(detail, onClose)

  const choose = (next: SkuChoice) => {
    setChoice(next)
    const found = findSku(skuList, next)
    if (found) setSku(found.id)
  }
  // What is marked is what is ordered: until its data is there, there is nothing to confirm.
  const isMarked = isCurrent && (!skuAttributes.length || findSku(skuList, choice)?.id === sku?.id)
  const isDisabled = !isMarked || !hasStock || !price

  return (
    <CommonModal
      visible={visible}
      title={formatMessage({ id: 'trade.itemDetail.sku.selectRule', defaultMessage: '选择规格' })}
      bodyStyle={styles.body}
      onClose={onClose}
      footerProps={{
        renderFooter: () => (
          <View style={styles.buttons}>
            {source !== 'buy-now' && (
              <BarButton
                outlined={source === 'origin'}
                disabled={isDisabled}
                loading={addCart.busy}
                onPress={() => addCart.run()}
              >
                {formatMessage({ id: 'item.actionBar.addCart', defaultMessage: '加入购物车' })}
              </BarButton>
            )}
            {source !== 'add-cart' && (
              <BarButton disabled={isDisabled} onPress={() => buyNow.run()}>
                {formatMessage({ id: 'item.actionBar.buyNow', defaultMessage: '立即购买' })}
              </BarButton>
            )}
          </View>
        ),
      }}
    >
      <View style={styles.head}>
        <ProductImage src={offer.image ?? item.mainImage} size={108} style={styles.picture} />
        <View style={styles.facts}>
          <View style={[styles.price, !isCurrent && styles.stale]}>
            <FormatFee fee={formatPrice({ price, decimal: 6 })} size={20} sideSize={16} precision={6} />
            {!!offer.salePrcUnit?.unitName && <Text style={styles.note}>/{offer.salePrcUnit.unitName}</Text>}
          </View>
          <Text numberOfLines={2} style={styles.label}>
            {skuLabel(sku)}
          </Text>
          {isCurrent ? (
            <Text style={styles.note}>
              {hasStock
                ? formatMessage({ id: 'trade.itemDetail.hasStock', defaultMessage: '有货' })
                : formatMessage({ id: 'trade.itemDetail.noStock', defaultMessage: '货源不足' })}
            </Text>
          ) : hasFailed ? (
            <Pressable onPress={() => sku && setSku(sku.id)}>
              <Text style={styles.retry}>加载失败，点击重试</Text>
            </Pressable>
          ) : (
            <Text style={styles.note}>加载中...</Text>
          )}
        </View>
      </View>
      <Series detail={detail} />
      <Skus skuAttributes={skuAttributes} skus={skuList} choice={choice} canBeginAnew onChange={choose} />
      <SkuQuantity detail={detail} />
    </CommonModal>
  )
}

/** The other items that belong with this one. */
function Series({ detail: { item } }: { detail: ItemDetail }) {
  const { formatMessage } = useIntl()
  const related = (item.itemRelation?.itemRelationDetailInfoList ?? []).flatMap(entry => entry ?? [])
  if (!related.length) return null

  const open = (itemId?: number) => {
    if (itemId === item.id) return
    NavigationService.replace('ItemDetail', { itemId, shopId: item.shopId })
  }
  return (
    <View style={styles.series}>
      <Text style={styles.title}>{formatMessage({ id: 'trade.itemDetail.commoditySeries', defaultMessage: '商品系列' })}</Text>
      <View style={styles.chips}>
        {related.map(({ itemId, icon, alias, relationName, itemName }) => (
          <ChoiceChip
            key={itemId}
            accessibilityRole="link"
            aria-current={itemId === item.id}
            text={alias || relationName || itemName}
            image={icon}
            isChosen={itemId === item.id}
            onPress={() => open(itemId)}
          />
        ))}
      </View>
    </View>
  )
}

const styles = createStyle({
  body: { paddingBottom: 20 },
  head: { flexDirection: 'row', gap: 12, paddingTop: 4 },
  picture: { borderWidth: 1, borderColor: '$lightGrayBorder', borderRadius: 4 },
  facts: { flex: 1, justifyContent: 'center', alignItems: 'flex-start', gap: 6 },
  price: { flexDirection: 'row', alignItems: 'baseline' },
  stale: { opacity: 0.4 },
  label: texts.body,
  note: texts.detail,
  retry: { fontSize: 12, lineHeight: 18, color: '$primaryColor' },
  series: { marginTop: 16, gap: 12 },
  title: texts.strong,
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 8, backgroundColor: '$white' },
})
