import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Header } from './Header'
import { Notice } from './Notice'

type Props = { emptyLabel?: string; noHeader?: boolean; btnText?: string }

/** Tells the user that the item does not exist, with a button to the home tab. */
export function ItemNotFound({ emptyLabel, noHeader, btnText }: Props) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.page}>
      {!noHeader && <Header title="" />}
      <Notice
        text={emptyLabel || formatMessage({ id: 'trade.itemDetail.notFindProduct', defaultMessage: '抱歉，该商品已经找不到了~' })}
        action={{
          label: btnText || formatMessage({ id: 'trade.payResult.backToHome', defaultMessage: '继续购物' }),
          press: () => NavigationService.navigate('Home'),
        }}
      />
    </View>
  )
}

/** Covers anything that the page renders below its footer. */
const styles = createStyle({ page: { flex: 1, backgroundColor: '$colorBackground' } })
