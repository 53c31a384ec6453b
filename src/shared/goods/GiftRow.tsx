import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'

export type GiftRowData = {
  image?: string
  name?: string
  attributes?: { attrVal?: string }[]
  quantity?: number
}

type Props = {
  data: GiftRowData
  /** The gifts of one line share a frame. */
  isFirst: boolean
  isLast: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** One gift that comes with a line. */
export function GiftRow({ data, isFirst, isLast, containerStyle }: Props) {
  const { formatMessage } = useIntl()
  const { image, name = '-', attributes = [], quantity = 0 } = data
  return (
    <View style={[styles.container, isLast && styles.below, containerStyle]}>
      <View style={[styles.row, isFirst && styles.first, isLast && styles.last]}>
        <View>
          <ProductImage src={image} size={48} style={styles.picture} />
          <Text style={styles.tag}>{formatMessage({ id: 'trade.preorder.table.giftTag', defaultMessage: '赠品' })}</Text>
        </View>
        <View style={styles.facts}>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={1} style={styles.values}>
            {attributes.map(({ attrVal = '' }) => attrVal).join(';')}
          </Text>
        </View>
        <View style={styles.price}>
          <FormatFee fee={0} size={12} color="#222" style={styles.amount} />
          <Text style={styles.quantity}>x{quantity}</Text>
        </View>
      </View>
    </View>
  )
}

const styles = createStyle({
  amount: { fontWeight: '400' },
  container: { paddingHorizontal: 12, backgroundColor: '$white' },
  below: { paddingBottom: 12 },
  row: {
    flexDirection: 'row',
    gap: 8,
    padding: 8,
    borderWidth: 1,
    borderTopWidth: 0,
    borderColor: '$colorBorder',
  },
  first: { borderTopWidth: 1, borderTopLeftRadius: '$radius_md', borderTopRightRadius: '$radius_md' },
  last: { borderBottomLeftRadius: '$radius_md', borderBottomRightRadius: '$radius_md' },
  picture: { borderRadius: '$radius_sm' },
  tag: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingHorizontal: 3,
    borderTopLeftRadius: '$radius_sm',
    borderBottomRightRadius: '$radius_sm',
    overflow: 'hidden',
    fontSize: 10,
    lineHeight: 14,
    color: '$white',
    backgroundColor: '$priceColor',
  },
  facts: { flex: 1, justifyContent: 'center' },
  name: { fontSize: 12, lineHeight: 16, color: '$colorText' },
  values: { minHeight: 16, fontSize: 12, lineHeight: 16, color: '$colorTextAssist' },
  price: { alignItems: 'flex-end', justifyContent: 'center' },
  quantity: { marginTop: 4, fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
})
