import type { StyleProp, TextStyle } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { FormattedMessage } from '@/core/intl'

/** Says why there is no price: a guest has to sign in first. */
export function NoPrice({ style }: { style?: StyleProp<TextStyle> }) {
  const { user } = useCommonData()
  return user?.id ? (
    <FormattedMessage id="trade.itemDetail.invalid.price" defaultMessage="价格不可见" style={style} />
  ) : (
    <FormattedMessage id="trade.itemDetail.logout.price" defaultMessage="登入可见" style={style} />
  )
}
