import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Action } from '@/shared/cards/ActionRow'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { PromotionTags } from '@/shared/goods/PromotionTags'
import { PRICE_DECIMALS } from '@/vocabulary/formatPrice'
import { attributesText } from '@/vocabulary/items'
import { appliedPromotions } from '@/vocabulary/linePromotions'
import type { TradeOrderLine } from '@/vocabulary/orderLines'
import { ORDER_LINE_BIZ_TYPE } from '@/vocabulary/orderTypes'

type Props = {
  line: TradeOrderLine
  /** Marks all lines as gifts. */
  isGiftOrder?: boolean
  tags?: readonly (string | false)[]
  /** Additional texts, such as the warehouse. */
  notes?: readonly (string | false | undefined)[]
  onPress?: () => void
  actions?: readonly Action[]
}

export function OrderLine({ line, isGiftOrder, tags, notes = [], onPress, actions }: Props) {
  const { formatMessage } = useIntl()
  const { skuJson = {}, tradeQty = 0, deliveredQty = 0, skuPromotionCampaignTO, tradeContactOrderLineBusinessType: kind } = line
  const gift = formatMessage({ id: 'trade.preorder.table.giftTag', defaultMessage: '赠品' })
  const goods = {
    image: skuJson.skuMainImage || skuJson.itemMainImage,
    name: skuJson.skuName || skuJson.itemName,
    variant: attributesText(skuJson.attributes),
    onPress,
  }
  // A gift or an exchange item, shown smaller.
  if (kind === ORDER_LINE_BIZ_TYPE.gift || kind === ORDER_LINE_BIZ_TYPE.exchange) {
    return (
      <View style={styles.extra}>
        <GoodsRow
          {...goods}
          size={48}
          mark={kind === ORDER_LINE_BIZ_TYPE.gift ? gift : undefined}
          price={{ value: line.tradeOrderLinePrice?.displayUnitAmt?.value ?? 0 }}
          figures={[`x${line.pkgQty ?? tradeQty}`]}
        />
      </View>
    )
  }
  const delivered = formatMessage(
    { id: 'trade.order.actuallyDelivered', defaultMessage: '实发{qty}' },
    { qty: `${deliveredQty}${skuJson.marketingUnit?.unitName ?? ''}` },
  )
  return (
    <View style={styles.line}>
      <GoodsRow
        {...goods}
        mark={isGiftOrder ? gift : undefined}
        tags={tags}
        price={line.baseTradeOrderLinePrice?.needPayAmt ?? {}}
        decimals={PRICE_DECIMALS}
        figures={[`×${tradeQty}${skuJson.saleUnit?.unitName ?? ''}`, deliveredQty > 0 && deliveredQty < tradeQty && delivered]}
        actions={actions}
      >
        {notes.filter(Boolean).map(note => (
          <Text key={String(note)} style={styles.note}>
            {note}
          </Text>
        ))}
        {!isGiftOrder && <PromotionTags promotions={appliedPromotions(skuPromotionCampaignTO)} />}
      </GoodsRow>
    </View>
  )
}

/** The warehouse that ships the line. */
export const warehouseText = ({ deliverStorehouse }: TradeOrderLine) =>
  deliverStorehouse?.fullAddress && `发: ${deliverStorehouse.fullAddress}`

export const openGoods = ({ skuJson = {} }: TradeOrderLine, shopId?: number) =>
  NavigationService.push('ItemDetail', { itemId: skuJson.itemId, shopId, skuId: skuJson.skuId })

const styles = createStyle({
  line: { paddingVertical: 8 },
  extra: { marginVertical: 4, padding: 8, borderRadius: '$radius_sm', backgroundColor: '$colorBackground' },
  note: texts.note,
})
