import { View } from 'react-native'
import { defineMessage, useIntl } from '@/core/intl'
import { Popover } from '@/kit/Popover/Popover'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice, type Money, PRICE_DECIMALS } from '@/vocabulary/formatPrice'
import { isSoldToTrade } from '@/vocabulary/orderTypes'
import { isDistributor, type Role } from '@/vocabulary/roles'
import { isUnpaid } from '../orderState'
import type { TradeOrder } from '../service'
import { Fee } from './Fee'

/** Price breakdown of the order. */
export function DetailPayment({ order, role }: { order: TradeOrder; role: Role }) {
  const { formatMessage } = useIntl()
  const { totalItemQty = 0, paidAmt, needPayAmt } = order
  const hasRebate = isSoldToTrade(role, order.tradeType)
  return (
    <View style={styles.block}>
      <Fee name="产品总价" amount={order.skuAmt?.value} decimals={PRICE_DECIMALS} />
      {isDistributor(role) && <Fee name="优惠活动" amount={order.discountAmt?.value} decimals={PRICE_DECIMALS} isOff />}
      {deductions(order).map(
        ({ name, amount }) => Number(amount?.value) > 0 && <Fee key={name.id} name={name} amount={amount?.value} isOff />,
      )}
      {hasRebate && (
        <Fee name="返利优惠" amount={order.useRebateAmt?.value} isOff>
          <Popover
            label="返利优惠说明"
            placement="top-left"
            overlay={
              <View style={styles.explanation}>
                <Text style={styles.note}>抵扣年度折扣金额（元）：{formatAmount(order.deductTheAnnualDiscountAmount)}</Text>
                <Text style={styles.note}>抵扣月返金额（元）：{formatAmount(order.deductTheAmountOfMonthlyRebate)}</Text>
              </View>
            }
          >
            <Icon type="xinxi" size={16} color="#999" />
          </Popover>
        </Fee>
      )}
      <View style={styles.summary}>
        <Text style={styles.note}>
          {isUnpaid(order)
            ? formatMessage(
                { id: 'trade.order.unpaidOrderItemSummary', defaultMessage: '共{totalQuantity}件, 应付款' },
                { totalQuantity: totalItemQty },
              )
            : formatMessage(
                { id: 'trade.order.shopTotalCountLabel', defaultMessage: '共{totalItemQty}件，实付款：' },
                { totalItemQty },
              )}
        </Text>
        <FormatFee fee={(isUnpaid(order) ? needPayAmt : paidAmt)?.value ?? 0} size={18} color={themes.$primaryColor} />
      </View>
    </View>
  )
}

/** Discounts from coupons and gift cards. */
const deductions = ({ shopCouponAmt, platformCouponAmt, cardAmt }: TradeOrder) => [
  { name: defineMessage({ id: 'trade.order.ShopCouponDiscount', defaultMessage: '店铺优惠券' }), amount: shopCouponAmt },
  { name: defineMessage({ id: 'trade.order.PlatformCouponOffer', defaultMessage: '平台优惠券' }), amount: platformCouponAmt },
  { name: defineMessage({ id: 'trade.order.giftCart', defaultMessage: '礼品卡' }), amount: cardAmt },
]

const formatAmount = (amount: Money) => formatPrice({ price: amount?.value ?? 0 })

const styles = createStyle({
  block: { marginTop: 4, paddingTop: 8, borderTopWidth: 1, borderColor: '$colorBorder' },
  note: texts.note,
  explanation: { gap: 4, padding: 12 },
  summary: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'flex-end', gap: 6, marginTop: 4 },
})
