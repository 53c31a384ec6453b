import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import { districtText } from '@/vocabulary/addresses'
import { DeliveryWayTag } from '../DeliveryWayTag'
import type { ReceiveAddress } from '../service'

export function DetailAddress({ address, deliveryWay }: { address: ReceiveAddress; deliveryWay?: string }) {
  const { formatMessage } = useIntl()
  const district = districtText(address.districtList, '', 4)
  if (!district) return null
  return (
    <View style={styles.card}>
      <Icon type="address" size={20} color={themes.$primaryColor} />
      <View style={styles.texts}>
        <View style={styles.person}>
          <Text style={styles.name}>{address.personName}</Text>
          <Text style={styles.name}>{address.personPhone}</Text>
          <DeliveryWayTag deliveryWay={deliveryWay} />
        </View>
        <Text style={styles.place}>
          {district}
          {address.detailAddress?.trim()}
          {!!address.postcode && `\n${formatMessage({ id: 'trade.order.ZipCode', defaultMessage: '邮编:' })}${address.postcode}`}
        </Text>
      </View>
    </View>
  )
}

const styles = createStyle({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 8,
    marginHorizontal: 12,
    padding: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  texts: { flex: 1, gap: 4 },
  person: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 12 },
  name: texts.strong,
  place: { ...texts.body, color: '$colorBtnText' },
})
