import type { StyleProp, TextStyle } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { getDeliveryTypesMapByParams } from '@/vocabulary/deliveryTypes'

type Props = {
  deliveryWay?: string
  /** Contracts have their own labels for the delivery methods. */
  isContract?: boolean
  style?: StyleProp<TextStyle>
}

/** Delivery method of an order, worded for the user's role. */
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
