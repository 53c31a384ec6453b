import type { StyleProp, ViewStyle } from 'react-native'
import { scaleColSize } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { cdnPath, formatImgOssPath } from '@/vocabulary/pictures'
import { CardPicture } from './CardPicture'
import { type CardTracking, ProductFrame } from './ProductFrame'
import { ProductText, type ProductTextProps } from './ProductText'

type Props = CardTracking & ProductTextProps & { wrapStyle?: StyleProp<ViewStyle> }

/** Two of them fill a row between gutters of 12, with 8 between them. */
const cardWidth = scaleColSize(2, 32)
/** A product's picture as the card loads it. */
export const cardPicture = (src?: string) =>
  src ? { uri: cdnPath({ src: formatImgOssPath(src), width: cardWidth, height: cardWidth }) } : null

/** A product in a list of two columns. */
export function ProductCard({ item, nameLines, campaignId, reloadData, wrapStyle, ...tracking }: Props) {
  return (
    <ProductFrame {...tracking} item={item} style={[styles.card, wrapStyle]}>
      <CardPicture item={item} width={cardWidth} />
      <ProductText {...{ item, nameLines, campaignId, reloadData }} />
    </ProductFrame>
  )
}

const styles = createStyle({
  card: { width: cardWidth, borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
})
