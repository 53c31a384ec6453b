import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { SERVE_ITEM_LIST } from '@/vocabulary/items'

export type ShopKind = { selfManagement?: boolean; shopType?: string; commerceType?: string }

/** Tags of a shop: self-operated, same-day delivery, cross-border. */
export function ShopTags({ shop = {} }: { shop?: ShopKind }) {
  const { formatMessage } = useIntl()
  const { selfManagement, shopType, commerceType } = shop
  const kind: Record<string, unknown> = { selfManagement: selfManagement ? '1' : '', shopType, commerceType }
  const tags = SERVE_ITEM_LIST.filter(({ fieldName, key }) => kind[fieldName] === key)
  if (!tags.length) return null
  return (
    <View style={styles.row}>
      {tags.map(({ fieldName, message }) => (
        <Text key={fieldName} style={[styles.tag, fieldName === 'selfManagement' && styles.own]}>
          {formatMessage(message)}
        </Text>
      ))}
    </View>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, marginRight: 4 },
  tag: {
    paddingHorizontal: 4,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 16,
    color: '$tagRedColor',
    backgroundColor: '$tagRedBg',
  },
  own: { color: '$white', backgroundColor: '$primaryColor' },
})
