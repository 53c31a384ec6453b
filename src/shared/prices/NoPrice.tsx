import type { StyleProp, TextStyle } from 'react-native'
import { FormattedMessage } from '@/core/intl'
import { useUser } from '@/core/session'
import { Text } from '@/kit/Text'

/** Replaces a price that the user cannot see. Guests are told to sign in. */
export function NoPrice({ style }: { style?: StyleProp<TextStyle> }) {
  const user = useUser()
  // Show nothing until it is known whether the user is signed in.
  if (user === undefined) return <Text style={style}> </Text>
  return user ? (
    <FormattedMessage id="trade.itemDetail.invalid.price" defaultMessage="价格不可见" style={style} />
  ) : (
    <FormattedMessage id="trade.itemDetail.logout.price" defaultMessage="登入可见" style={style} />
  )
}
