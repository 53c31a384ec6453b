import { use } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { ScreenWidth, scaleColSize } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { cdnPath, formatImgOssPath } from '@/vocabulary/pictures'
import { CardPicture } from './CardPicture'
import { type CardTracking, ProductFrame } from './ProductFrame'
import { ProductText, type ProductTextProps } from './ProductText'

type Props = CardTracking & ProductTextProps & { wrapStyle?: StyleProp<ViewStyle> }

/** Two of them fill a row between gutters of 12, with 8 between them. */
const useCardWidth = () => scaleColSize(2, 32, use(ScreenWidth))
/** A product's picture as the card loads it. */
export function useCardPicture(src?: string) {
  const width = useCardWidth()
  return src ? { uri: cdnPath({ src: formatImgOssPath(src), width, height: width }) } : null
}

/** A product in a list of two columns. */
export function ProductCard({ item, nameLines, campaignId, reloadData, wrapStyle, ...tracking }: Props) {
  const width = useCardWidth()
  return (
    <ProductFrame {...tracking} item={item} style={[styles.card, { width }, wrapStyle]}>
      <CardPicture item={item} width={width} watermarkSize={64} />
      <ProductText {...{ item, nameLines, campaignId, reloadData }} />
    </ProductFrame>
  )
}

const styles = createStyle({
  card: { borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
})
