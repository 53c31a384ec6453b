import type { StyleProp, TextStyle } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { getDeliveryTypesMapByParams } from '@/vocabulary/deliveryTypes'

type Props = {
  deliveryWay?: string
  /** Contracts have words of their own for the ways. */
  isContract?: boolean
  style?: StyleProp<TextStyle>
}

/** How an order is delivered, in the words of the user's role. */
export function DeliveryWayTag({ deliveryWay = '', isContract, style }: Props) {
  const { role } = useCommonData()
  const way = getDeliveryTypesMapByParams(role, isContract)[deliveryWay]
  return way && <Text style={[styles.tag, style]}>{way.label}</Text>
}

const styles = createStyle({
  tag: {
    height: 20,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: '$colorBorder',
    borderRadius: 4,
    fontSize: 12,
    lineHeight: 18,
    color: '$colorTextNote',
  },
})
