import { type TextStyle, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { LinePromotionList } from '@/shared/goods/LinePromotionList'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import { districtText } from '@/vocabulary/addresses'
import { ORDER_LINE_BIZ_TYPE } from '@/vocabulary/orderTypes'
import { useAfterSales } from './OrderActions/useAfterSales'
import type { TradeOrder, TradeOrderLine } from './service'

type Props = {
  line: TradeOrderLine
  /** The order around the line, as far as it is known. */
  order?: Partial<TradeOrder>
  /** In a list, where a press opens the order, or on the order's own pages, where it opens the product. */
  source: 'manage' | 'detail'
  /** Says so when the seller has cancelled the line. */
  showStatus?: boolean
}

/** One line of an order. */
export function OrderLine(props: Props) {
  const { line, order = {}, source } = props
  const { skuJson = {} } = line
  const open = () =>
    source === 'manage'
      ? NavigationService.navigate('OrderDetail', { orderCode: order.tradeOrderCode })
      : NavigationService.push('ItemDetail', { itemId: skuJson.itemId, shopId: order.shop?.id, skuId: skuJson.skuId })
  const isSpecial = [ORDER_LINE_BIZ_TYPE.gift, ORDER_LINE_BIZ_TYPE.exchange].some(
    kind => kind === line.tradeContactOrderLineBusinessType,
  )
  return (
    <View style={styles.line}>
      <Pressable accessibilityRole="link" onPress={open}>
        {isSpecial ? <SpecialLine line={line} /> : <NormalLine {...props} />}
      </Pressable>
      {!isSpecial && <LineActions {...props} />}
    </View>
  )
}

function NormalLine({ line, order = {}, source, showStatus }: Props) {
  const { formatMessage } = useIntl()
  const { skuJson = {}, tradeQty = 0, deliveredQty = 0, skuPromotionCampaignTO } = line
  const isGift = order.businessModeDict === 'F2B_GIFT'
  const storehouse = source === 'detail' && line.deliverStorehouse?.fullAddress
  return (
    <View style={styles.row}>
      <ProductImage src={skuJson.skuMainImage || skuJson.itemMainImage} size={88} showTag={isGift} style={styles.picture} />
      <View style={styles.facts}>
        <View style={styles.row}>
          <View style={styles.facts}>
            <Goods line={line} nameStyle={styles.name} />
          </View>
          <View style={styles.amounts}>
            <FormatFee
              fee={line.baseTradeOrderLinePrice?.needPayAmt?.value}
              precision={6}
              size={14}
              color="#222222"
              style={styles.amount}
            />
            <Text style={styles.variant}>
              ×{tradeQty}
              {skuJson.saleUnit?.unitName}
            </Text>
            {deliveredQty > 0 && deliveredQty < tradeQty && (
              <Text style={styles.note}>
                {formatMessage(
                  { id: 'trade.order.actuallyDelivered', defaultMessage: '实发{qty}' },
                  { qty: `${deliveredQty}${skuJson.marketingUnit?.unitName ?? ''}` },
                )}
              </Text>
            )}
          </View>
        </View>
        {showStatus && ['CANCELLED', 'CANCEL_ALL'].includes(line.status ?? '') && (
          <Text style={styles.cancelled}>
            {formatMessage({ id: 'trade.order.canceledBySeller', defaultMessage: '该商品已被卖家取消' })}
          </Text>
        )}
        {source === 'manage' && (
          <Text style={styles.note}>收: {districtText(order.receiveAddress?.districtList, '/') || '-'}</Text>
        )}
        {!!storehouse && <Text style={styles.note}>发: {storehouse}</Text>}
        {!isGift && <LinePromotionList matchShopCampaign={skuPromotionCampaignTO} selectShopCampaign={skuPromotionCampaignTO} />}
      </View>
    </View>
  )
}

/** What came along with the order, as a gift or for a surcharge. */
function SpecialLine({ line }: { line: TradeOrderLine }) {
  const { skuJson = {} } = line
  const isGift = line.tradeContactOrderLineBusinessType === ORDER_LINE_BIZ_TYPE.gift
  return (
    <View style={[styles.row, styles.special]}>
      <ProductImage src={skuJson.skuMainImage || skuJson.itemMainImage} size={48} showTag={isGift} style={styles.picture} />
      <View style={styles.facts}>
        <Goods line={line} nameStyle={styles.specialName} />
      </View>
      <View style={styles.amounts}>
        <Text style={styles.note}>x{line.tradeQty}</Text>
        <FormatFee fee={line.tradeOrderLinePrice?.displayUnitAmt?.value ?? 0} size={14} color="#222" style={styles.amount} />
      </View>
    </View>
  )
}

function LineActions({ line, order = {}, source }: Props) {
  const { formatMessage } = useIntl()
  const afterSales = useAfterSales(order, line.id)
  const actions: Record<string, { id: string; defaultMessage: string; press: () => void } | undefined> = {
    buyerApplyReverse: { id: 'trade.asApply.appleAfterSales', defaultMessage: '申请售后', press: afterSales.open },
    checkCouponCode:
      source === 'detail'
        ? {
            id: 'trade.order.actions.checkCoupon',
            defaultMessage: '查看券码',
            press: () => NavigationService.navigate('Vouchers', { orderId: order.tradeOrderCode }),
          }
        : undefined,
  }
  const offered = (line.operationList ?? []).flatMap(({ operation = '' }) => actions[operation] ?? [])
  if (!offered.length) return null
  return (
    <View style={styles.actions}>
      {offered.map(({ press, ...text }) => (
        <Button key={text.id} size="small" style={styles.action} textStyle={styles.actionText} onPress={press}>
          {formatMessage(text)}
        </Button>
      ))}
      {afterSales.picker}
    </View>
  )
}

/** What was ordered, and in which of its kinds. */
const Goods = ({ line: { skuJson = {} }, nameStyle }: { line: TradeOrderLine; nameStyle: TextStyle }) => (
  <>
    <Text numberOfLines={2} style={nameStyle}>
      {skuJson.skuName || skuJson.itemName}
    </Text>
    <Text numberOfLines={2} style={styles.variant}>
      {skuJson.attributes?.map(({ attrVal = '' }) => attrVal).join('；')}
    </Text>
  </>
)

const styles = createStyle({
  line: { paddingVertical: 8 },
  row: { flexDirection: 'row', gap: 10 },
  picture: { borderRadius: 4 },
  facts: { flex: 1, gap: 2 },
  name: texts.body,
  variant: texts.detail,
  note: texts.note,
  cancelled: { fontSize: 12, lineHeight: 18, color: '$colorRedText' },
  amounts: { alignItems: 'flex-end', gap: 2 },
  /** The sum below them is the strong one. */
  amount: { fontWeight: '400' },
  special: { padding: 8, borderRadius: 4, backgroundColor: '$colorBackground' },
  specialName: { fontSize: 12, lineHeight: 18, color: '$colorText' },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginTop: 8 },
  action: { height: 28, borderRadius: 14, paddingHorizontal: 12 },
  actionText: { fontSize: 12 },
})
