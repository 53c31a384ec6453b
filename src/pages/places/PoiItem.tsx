import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { PoiRecord } from '@/shared/addresses/places'

type Props = {
  item: PoiRecord
  isFirst?: boolean
  /** The closest of the places nearby. */
  isNearest?: boolean
  handleClick: (poi: PoiRecord) => void
}

export function PoiItem({ item, isFirst, isNearest, handleClick }: Props) {
  const { formatMessage } = useIntl()
  return (
    <Pressable style={[styles.row, isFirst && styles.first]} onPress={() => handleClick(item)}>
      <Text style={texts.strong}>
        {isNearest && (
          <Text style={styles.nearest}>
            {formatMessage({ id: 'address.poiPicker.nearestLocation', defaultMessage: '[最近位置]' })}{' '}
          </Text>
        )}
        {item.name}
      </Text>
      <Text style={texts.detail}>{item.address}</Text>
    </Pressable>
  )
}

const styles = createStyle({
  row: {
    gap: 4,
    marginHorizontal: 12,
    paddingVertical: 16,
    borderTopWidth: 1,
    borderColor: '$colorBorder',
    backgroundColor: '$white',
  },
  first: { borderTopWidth: 0 },
  nearest: { color: '$primaryColor' },
})
