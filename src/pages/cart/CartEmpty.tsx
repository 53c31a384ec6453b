import { View } from 'react-native'
import emptyCart from '@/../assets/empty-cart.png'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { CommonImage } from '@/kit/CommonImage'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

/** Stands for the lines where there are none, or where the cart could not be read. */
export function CartEmpty({ onRetry }: { onRetry?: () => void }) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.card}>
      <CommonImage source={emptyCart} style={styles.picture} />
      <Text style={styles.label}>
        {onRetry
          ? formatMessage({ id: 'trade.cart.loadFailed', defaultMessage: '购物车加载失败' })
          : formatMessage({ id: 'trade.cart.emptyTip', defaultMessage: '购物车没有商品喔' })}
      </Text>
      <Button
        type="primary"
        size="small"
        style={styles.button}
        textStyle={styles.buttonText}
        onPress={onRetry ?? (() => NavigationService.navigate('Home'))}
      >
        {onRetry
          ? formatMessage({ id: 'trade.cart.reload', defaultMessage: '重新加载' })
          : formatMessage({ id: 'trade.cart.goShoppingBtn', defaultMessage: '随便逛逛' })}
      </Button>
    </View>
  )
}

const styles = createStyle({
  card: {
    alignItems: 'center',
    marginTop: 8,
    paddingTop: 30,
    paddingBottom: 38,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  picture: { width: 220, height: 220 },
  label: { marginTop: 12, fontSize: 14, lineHeight: 20, color: '$colorTextNote' },
  button: { height: 28, marginTop: 16, paddingHorizontal: 16, borderRadius: 14 },
  buttonText: { fontSize: 12 },
})
