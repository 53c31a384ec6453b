import { type StyleProp, View, type ViewStyle } from 'react-native'
import { createStyle } from '@/kit/style'
import { CardPicture } from './CardPicture'
import { type CardTracking, ProductFrame } from './ProductFrame'
import { ProductText, type ProductTextProps } from './ProductText'

type Props = CardTracking &
  ProductTextProps & {
    /** Replaces opening the product. */
    onPress?: () => void
    imageSize?: number
    wrapStyle?: StyleProp<ViewStyle>
  }

/** A product card for lists with one column, with the text beside the picture. */
export function ProductHorizontal({ item, nameLines, imageSize = 140, campaignId, reloadData, wrapStyle, ...frame }: Props) {
  return (
    <ProductFrame {...frame} item={item} style={[styles.card, wrapStyle]}>
      <View style={styles.row}>
        <CardPicture item={item} width={imageSize} />
        <ProductText isBeside {...{ item, nameLines, campaignId, reloadData }} />
      </View>
    </ProductFrame>
  )
}

const styles = createStyle({
  card: { borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  row: { flexDirection: 'row' },
})
