import { View } from 'react-native'
import emptyCart from '@/../assets/empty-cart.png'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { CommonImage } from '@/kit/CommonImage'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'

export function CartEmpty() {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.card}>
      <CommonImage source={emptyCart} style={styles.picture} />
      <Text style={styles.label}>{formatMessage({ id: 'trade.cart.emptyTip', defaultMessage: '购物车没有商品喔' })}</Text>
      <Button type="primary" rank="line" style={styles.button} onPress={() => NavigationService.navigate('Home')}>
        {formatMessage({ id: 'trade.cart.goShoppingBtn', defaultMessage: '随便逛逛' })}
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
  label: { ...texts.body, marginTop: 12, color: '$colorTextNote' },
  button: { marginTop: 16 },
})
