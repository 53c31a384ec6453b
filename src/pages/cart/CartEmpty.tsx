import emptyCart from '@/../assets/empty-cart.png'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Empty } from '@/shared/Empty'

/** Stands for the lines where there are none, or where the cart could not be read. */
export function CartEmpty({ onRetry }: { onRetry?: () => void }) {
  const { formatMessage } = useIntl()
  const empty = {
    label: formatMessage({ id: 'trade.cart.emptyTip', defaultMessage: '购物车没有商品喔' }),
    button: formatMessage({ id: 'trade.cart.goShoppingBtn', defaultMessage: '随便逛逛' }),
    onPress: () => NavigationService.navigate('Home'),
  }
  const { label, button, onPress } = onRetry ? { label: '购物车加载失败', button: '重新加载', onPress: onRetry } : empty
  return (
    <Empty
      imgOpt={{ img: emptyCart, width: 220, height: 220 }}
      emptyLabel={label}
      style={styles.box}
      textStyle={styles.label}
      render={() => (
        <Button type="primary" size="small" style={styles.button} textStyle={styles.buttonText} onPress={onPress}>
          {button}
        </Button>
      )}
    />
  )
}

const styles = createStyle({
  box: { flex: 0, marginTop: 8, paddingTop: 30, paddingBottom: 38, borderRadius: '$radius_common', backgroundColor: '$white' },
  label: { marginTop: 12 },
  button: { height: 28, marginTop: 16, paddingHorizontal: 16, borderRadius: 14 },
  buttonText: { fontSize: 12 },
})
