import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { ProductImage } from '@/shared/pictures/ProductImage'

type Props = {
  item: { mainImage?: string; availableQuantity?: number }
  width?: number
  height?: number
  /** The size of the sold-out mark. Without it no mark is shown. */
  watermarkSize?: number
  /** Rendered over the picture, for example tags. */
  otherElement?: ReactNode
}

/** The picture of a product card with its marks. */
export function CardPicture({ item, width = 172, height = width, watermarkSize, otherElement }: Props) {
  return (
    <View style={[styles.frame, { width, height }]}>
      <ProductImage src={item.mainImage} width={width} height={height} />
      {otherElement}
      {!!watermarkSize && item.availableQuantity === 0 && (
        <View style={styles.layer}>
          <View style={[styles.soldOut, { width: watermarkSize, height: watermarkSize, borderRadius: watermarkSize }]}>
            <Text style={styles.words}>已售罄</Text>
          </View>
        </View>
      )}
    </View>
  )
}

const styles = createStyle({
  frame: { overflow: 'hidden' },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  soldOut: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, .55)' },
  words: { fontSize: 12, lineHeight: 16, color: '$white' },
})
