import { useState } from 'react'
import { View } from 'react-native'
import { useIntl, useTranslate } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ChoiceChip } from '@/shared/dialogs/ChoiceChip'
import { obstacleTexts } from '@/shared/goods/purchase'
import { SkuFrame } from '@/shared/goods/SkuFrame'
import { SkuQuantity } from '@/shared/goods/SkuQuantity'
import { Skus } from '@/shared/goods/Skus'
import { Retry } from '@/shared/page/Retry'
import { choiceOf, findSku, firstUnselectedAttribute, type SkuChoice } from '@/vocabulary/skuMatrix'
import { BarButton } from './BarButton'
import { skuLabel } from './skuLabel'
import type { ItemDetail } from './useItemDetail'
import type { usePurchase } from './usePurchase'

/** The button that opened the sheet. "origin" shows both order buttons, the others only their own. */
export type SheetSource = 'origin' | 'add-cart' | 'buy-now'

type Props = {
  visible: boolean
  source: SheetSource
  detail: ItemDetail
  /** The actions of the order buttons. */
  orders: ReturnType<typeof usePurchase>
  onClose: () => void
  /** Called when the order has no delivery address yet. */
  chooseAddress: () => void
}

/** Sheet to choose SKU, quantity and unit, and to order. */
export function SkuSheet({ visible, source, detail, orders, onClose, chooseAddress }: Props) {
  const { formatMessage } = useIntl()
  const translate = useTranslate()
  const { item, sku, setSku, offer, isCurrent, price, purchase } = detail
  const { skuList = [], skuAttributes = [] } = item
  const [choice, setChoice] = useState<SkuChoice>(() => choiceOf(sku))
  const { addCart, buyNow } = orders

  const choose = (next: SkuChoice) => {
    setChoice(next)
    const found = findSku(skuList, next)
    if (found) setSku(found.id)
  }
  // Orders use the page's selected SKU, so an incomplete choice cannot be confirmed.
  const open = firstUnselectedAttribute(skuAttributes, choice)
  const isMarked = !skuAttributes.length || findSku(skuList, choice)?.id === sku?.id
  const { obstacle } = purchase
  const isWaiting = obstacle === 'loading' || obstacle === 'failed'
  const press = (order: () => unknown) => (obstacle === 'address' ? chooseAddress() : void order())
  const isDisabled = !isMarked || (!purchase.isPossible && obstacle !== 'address')

  return (
    <SkuFrame
      visible={visible}
      onClose={onClose}
      picture={offer.image ?? item.mainImage}
      price={price}
      unit={offer.salePrcUnit?.unitName}
      isStale={!isMarked || !isCurrent}
      label={isMarked ? skuLabel(sku) : Object.values(choice).join(' ')}
      state={isMarked && <SkuState detail={detail} />}
      note={open ? `请选择${open}` : obstacle && !isWaiting && translate(obstacleTexts[obstacle])}
      buttons={
        <>
          {source !== 'buy-now' && (
            <BarButton
              outlined={source === 'origin'}
              isAlone={source === 'add-cart'}
              disabled={isDisabled}
              loading={addCart.busy}
              onPress={() => press(addCart.run)}
            >
              {formatMessage({ id: 'item.actionBar.addCart', defaultMessage: '加入购物车' })}
            </BarButton>
          )}
          {source !== 'add-cart' && (
            <BarButton isAlone={source === 'buy-now'} disabled={isDisabled} onPress={() => press(buyNow.run)}>
              {formatMessage({ id: 'item.actionBar.buyNow', defaultMessage: '立即购买' })}
            </BarButton>
          )}
        </>
      }
    >
      {/* Changes made while the goods are being added would not be part of the order. The sheet can still be closed. */}
      <View collapsable={false} style={source !== 'buy-now' && addCart.busy && styles.blocked}>
        <Series detail={detail} />
        <Skus skuAttributes={skuAttributes} skus={skuList} choice={choice} canRestart onChange={choose} />
        <SkuQuantity
          quantity={detail.quantity}
          limits={detail.limits}
          saleUnit={offer.saleUnit}
          units={detail.units}
          unit={detail.unit}
          businessType={item.businessTypeDict}
          initPurchase={item.initPurchase}
          onQuantity={detail.setQuantity}
          onUnit={detail.setUnit}
        />
      </View>
    </SkuFrame>
  )
}

function SkuState({ detail: { isCurrent, retry, hasStock } }: { detail: ItemDetail }) {
  const { formatMessage } = useIntl()
  if (retry) return <Retry onPress={retry} />
  const text = !isCurrent
    ? '加载中...'
    : hasStock
      ? formatMessage({ id: 'trade.itemDetail.hasStock', defaultMessage: '有货' })
      : formatMessage({ id: 'trade.itemDetail.noStock', defaultMessage: '货源不足' })
  return <Text style={styles.note}>{text}</Text>
}

/** Other items of the same series. */
function Series({ detail: { item } }: { detail: ItemDetail }) {
  const { formatMessage } = useIntl()
  const related = item.itemRelation?.itemRelationDetailInfoList ?? []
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
  blocked: { pointerEvents: 'none' },
  note: texts.detail,
  series: { marginTop: 16, gap: 12 },
  title: texts.strong,
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
