import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { districtText } from '@/vocabulary/addresses'

type Props = { item: MallAddress; isFirst?: boolean; handleClick: (address: MallAddress) => void }

export function AddressItem({ item, isFirst, handleClick }: Props) {
  const { formatMessage } = useIntl()
  return (
    <Pressable style={[styles.row, isFirst && styles.first]} onPress={() => handleClick(item)}>
      <View style={styles.head}>
        <Text numberOfLines={1} style={styles.person}>{`${item.personName ?? ''}\u00a0${item.personPhone ?? ''}`}</Text>
        {item.isDefault && (
          <Text style={styles.tag}>{formatMessage({ id: 'address.poiPicker.address.defaultTag', defaultMessage: '默认' })}</Text>
        )}
      </View>
      <Text style={texts.body}>{districtText(item.districtList, '', 4) + (item.poiName ?? '') + (item.detailAddress ?? '')}</Text>
    </Pressable>
  )
}

const styles = createStyle({
  row: { gap: 4, marginHorizontal: 12, paddingVertical: 16, borderTopWidth: 1, borderColor: '$colorBorder' },
  first: { borderTopWidth: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  person: { ...texts.strong, flexShrink: 1 },
  tag: {
    flexShrink: 0,
    width: 32,
    height: 16,
    borderRadius: 2,
    fontSize: 10,
    lineHeight: 16,
    textAlign: 'center',
    color: '$tagRedColor',
    backgroundColor: '$tagRedBg',
  },
})
