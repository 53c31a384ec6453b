import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'

type Props = { totalDeliveryWeight?: number | string; totalDeliveryVolume?: number | string }

export const LoadSummary = ({ totalDeliveryWeight = '-', totalDeliveryVolume = '-' }: Props) => (
  <View style={styles.load}>
    <Text style={styles.half}>{`提货重量: ${totalDeliveryWeight}kg`}</Text>
    <Text style={styles.half}>{`提货体积: ${totalDeliveryVolume}m³`}</Text>
  </View>
)

const styles = createStyle({
  load: {
    flexDirection: 'row',
    marginTop: 8,
    paddingVertical: 8,
    borderRadius: '$radius_sm',
    backgroundColor: '$colorBackground',
  },
  half: { ...texts.detail, flex: 1, textAlign: 'center' },
})
