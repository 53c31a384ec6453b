import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { AddressCommonPicker } from '@/shared/addresses/AddressCommonPicker'
import { Icon } from '@/shared/pictures/Icon'
import type { RegionAddress } from '@/vocabulary/addresses'

type Props = { value?: RegionAddress; onChange: (region: RegionAddress) => void }

/** A form's region, with the street where one is known: all that will be sent. */
export function RegionPicker({ value, onChange }: Props) {
  const { formatMessage } = useIntl()
  const title = formatMessage({ id: 'trade.address.pleaseChooseArea', defaultMessage: '请选择所在地区' })
  const names = [value?.province, value?.city, value?.region, value?.street].filter(Boolean).join('\u00a0')
  return (
    <AddressCommonPicker title={title} initAddress={value} handleOk={onChange} style={styles.picker}>
      <View style={styles.row}>
        <Text numberOfLines={2} style={[styles.names, !names && styles.hint]}>
          {names || title}
        </Text>
        <Icon type="right" size={16} style={styles.icon} />
      </View>
    </AddressCommonPicker>
  )
}

const styles = createStyle({
  picker: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  names: { flex: 1, fontSize: '$fontSize_14', lineHeight: 20, color: '$colorText' },
  hint: { color: '$colorTextPlaceholder' },
  icon: { marginLeft: 4, color: '$colorIconAssist' },
})
