import { Dimensions, View } from 'react-native'
import emptyItem from '@/../assets/empty-item.png'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Empty } from './Empty'
import { Header } from './Header'

type Props = {
  emptyLabel?: string
  noHeader?: boolean
  btnText?: string
  /** For what failed to load: asks again, in place of leading to the home tab. */
  onRetry?: () => void
}

/** Says that what was asked for is not there, and leads back to the home tab. */
export function ItemNotFound({ emptyLabel, noHeader, btnText, onRetry }: Props) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.page}>
      {!noHeader && <Header title="" />}
      <Empty
        style={styles.empty}
        imgOpt={{ img: emptyItem, width: 160, height: 160 }}
        emptyLabel={
          emptyLabel || formatMessage({ id: 'trade.itemDetail.notFindProduct', defaultMessage: '抱歉，该商品已经找不到了~' })
        }
        textStyle={styles.label}
        render={() => (
          <Button
            type="ghost"
            style={styles.button}
            textStyle={styles.buttonText}
            onPress={onRetry ?? (() => NavigationService.navigate('Home'))}
          >
            {btnText ||
              (onRetry && '重新加载') ||
              formatMessage({ id: 'trade.payResult.backToHome', defaultMessage: '继续购物' })}
          </Button>
        )}
      />
    </View>
  )
}

const styles = createStyle({
  page: { flex: 1, backgroundColor: '$colorBackground' },
  empty: { justifyContent: 'flex-start', paddingTop: Dimensions.get('window').height / 12 },
  label: { marginTop: 8 },
  button: { height: 28, minWidth: 96, marginTop: 8, borderRadius: 14, borderWidth: 0, backgroundColor: '$primaryColor' },
  buttonText: { fontSize: 12, color: '$white' },
})
