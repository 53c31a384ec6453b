import { use } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { ScreenWidth, scaleColSize } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { cdnPath, formatImgOssPath } from '@/vocabulary/pictures'
import { CardPicture } from './CardPicture'
import { type CardTracking, ProductFrame } from './ProductFrame'
import { ProductText, type ProductTextProps } from './ProductText'

type Props = CardTracking & ProductTextProps & { wrapStyle?: StyleProp<ViewStyle> }

/** Two cards per row, with gutters of 12 and a gap of 8. */
const useCardWidth = () => scaleColSize(2, 32, use(ScreenWidth))
/** The source that a card uses for its picture, so that other pages can show the cached file. */
export function useCardPicture(src?: string) {
  const width = useCardWidth()
  return src ? { uri: cdnPath({ src: formatImgOssPath(src), width, height: width }) } : null
}

/** A product card for lists with two columns. */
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
