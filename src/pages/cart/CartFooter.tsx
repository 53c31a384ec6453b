import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Button } from '@/kit/Button'
import { Checkbox } from '@/kit/Checkbox'
import { Dimmable } from '@/kit/Dimmable'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { FooterBackground } from '@/shared/page/FooterBackground'
import { Icon } from '@/shared/pictures/Icon'
import { formatPrice, PRICE_DECIMALS, round, yuan } from '@/vocabulary/formatPrice'
import type { CartRenderData } from './service'

type Props = {
  cart?: CartRenderData
  /** The totals do not reflect the current selection yet. */
  isAhead: boolean
  isEdit: boolean
  tickedCount: number
  onCheckAll: (isOn: boolean) => void
  onDelete: () => void
  onSubmit: () => void
  /** Whether the price details are open above the bar. */
  isPriceOpen: boolean
  /** Omitted when there are no price details. */
  onTogglePrice?: () => void
}

export function CartFooter({
  cart,
  isAhead,
  isEdit,
  tickedCount,
  onCheckAll,
  onDelete,
  onSubmit,
  isPriceOpen,
  onTogglePrice,
}: Props) {
  const { formatMessage } = useIntl()
  const { validLineCnt = 0 } = cart?.cartGroup ?? {}
  const { cartSummary = {} } = cart ?? {}
  const { summaryRealPrice, shopDiscountAmt, platformDiscountAmt, skuDiscountAmt, selectedItemQty = 0 } = cartSummary
  const sum = yuan(summaryRealPrice?.value ?? 0)
  const discount = round(
    [shopDiscountAmt, platformDiscountAmt, skuDiscountAmt].reduce((sum, amount) => sum + Number(amount?.value ?? 0), 0),
    6,
  )
  return (
    <View style={styles.bar}>
      <FooterBackground />
      <Checkbox checked={validLineCnt > 0 && tickedCount === validLineCnt} disabled={validLineCnt <= 0} onChange={onCheckAll}>
        {formatMessage({ id: 'trade.cart.footer.selectAll', defaultMessage: '全选' })}
      </Checkbox>
      {isEdit ? (
        <Button type="secondary" rank="page" disabled={tickedCount <= 0} style={styles.delete} onPress={onDelete}>
          {formatMessage({ id: 'trade.cart.footer.deleteBtn', defaultMessage: '删除' })}
        </Button>
      ) : (
        <>
          <Dimmable isDimmed={isAhead} style={styles.amounts}>
            <View style={styles.total}>
              <Text numberOfLines={1} style={styles.totalText}>
                {formatMessage(
                  { id: 'trade.cart.footer.prePayTotal', defaultMessage: '已选{amount},预付合计' },
                  { amount: selectedItemQty },
                )}
                :
              </Text>
              <Text style={[styles.sum, sum.length > 12 && styles.longSum]}>{sum}</Text>
            </View>
            {discount > 0 && (
              <Pressable aria-expanded={isPriceOpen} disabled={!onTogglePrice} style={styles.discount} onPress={onTogglePrice}>
                <Text style={styles.discountText}>
                  {formatMessage(
                    { id: 'trade.cart.footer.discountDetails', defaultMessage: '活动优惠: {totalDiscountPrice}' },
                    { totalDiscountPrice: formatPrice({ price: discount, decimal: PRICE_DECIMALS }) },
                  )}
                </Text>
                {onTogglePrice && <Icon type={isPriceOpen ? 'down' : 'up'} size={12} />}
              </Pressable>
            )}
          </Dimmable>
          <Button type="primary" rank="page" disabled={selectedItemQty <= 0} style={styles.button} onPress={onSubmit}>
            {formatMessage(
              { id: 'trade.cart.footer.submitBtn', defaultMessage: '去结算({quantity})' },
              { quantity: selectedItemQty },
            )}
          </Button>
        </>
      )}
    </View>
  )
}

const styles = createStyle({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 56,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderColor: '$lightGrayBorder',
    backgroundColor: '$white',
  },
  amounts: { flex: 1, alignItems: 'flex-end' },
  /** On narrow phones the label is truncated, never the amount. */
  total: { maxWidth: '100%', flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  totalText: { ...texts.detail, flexShrink: 1 },
  sum: { fontSize: 18, lineHeight: 24, fontWeight: '600', color: '$priceColor' },
  longSum: { fontSize: 15 },
  discount: { flexDirection: 'row', alignItems: 'center' },
  discountText: texts.detail,
  button: { paddingHorizontal: 12 },
  delete: { marginLeft: 'auto', paddingHorizontal: 28 },
})
