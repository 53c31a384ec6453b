import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { attributesText } from '@/vocabulary/items'
import { GoodsRow } from './GoodsRow'

export type GiftRowData = {
  image?: string
  name?: string
  attributes?: { attrVal?: string }[]
  quantity?: number
}

type Props = {
  data: GiftRowData
  /** Draws the top and bottom of the frame shared by the gifts of one line. */
  isFirst: boolean
  isLast: boolean
  containerStyle?: StyleProp<ViewStyle>
}

export function GiftRow({ data, isFirst, isLast, containerStyle }: Props) {
  const { formatMessage } = useIntl()
  const { image, name = '-', attributes, quantity = 0 } = data
  return (
    <View style={[styles.container, isLast && styles.below, containerStyle]}>
      <View style={[styles.row, isFirst && styles.first, isLast && styles.last]}>
        <GoodsRow
          size={48}
          image={image}
          name={name}
          variant={attributesText(attributes, ';')}
          mark={formatMessage({ id: 'trade.preorder.table.giftTag', defaultMessage: '赠品' })}
          markColor={themes.$priceColor}
          price={{ value: 0 }}
          figures={[`x${quantity}`]}
        />
      </View>
    </View>
  )
}

const styles = createStyle({
  container: { paddingHorizontal: 12, backgroundColor: '$white' },
  below: { paddingBottom: 12 },
  row: { padding: 8, borderWidth: 1, borderTopWidth: 0, borderColor: '$colorBorder' },
  first: { borderTopWidth: 1, borderTopLeftRadius: '$radius_md', borderTopRightRadius: '$radius_md' },
  last: { borderBottomLeftRadius: '$radius_md', borderBottomRightRadius: '$radius_md' },
})
