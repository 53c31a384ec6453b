import type { StyleProp, TextStyle } from 'react-native'
import { FormattedMessage } from '@/core/intl'
import { useUser } from '@/core/session'
import { Text } from '@/kit/Text'

/** Says why there is no price: a guest has to sign in first. */
export function NoPrice({ style }: { style?: StyleProp<TextStyle> }) {
  const user = useUser()
  // Until the mall has said who it is, there is no reason to name.
  if (user === undefined) return <Text style={style}> </Text>
  return user ? (
    <FormattedMessage id="trade.itemDetail.invalid.price" defaultMessage="价格不可见" style={style} />
  ) : (
    <FormattedMessage id="trade.itemDetail.logout.price" defaultMessage="登入可见" style={style} />
  )
}
