import { View } from 'react-native'
import { CommonImage } from '@/kit/CommonImage'
import type { ImageProps } from '@/kit/imageProps'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { cdnPath, formatImgOssPath } from '@/vocabulary/pictures'
import { getLayoutStyle } from './layoutStyles'

type Props = Omit<ImageProps, 'source'> & {
  src?: string
  /** 96 by default. */
  width?: number
  height?: number
  /** Width and height. */
  size?: number
  /** Shows a tag in the corner, such as "赠品". */
  showTag?: boolean
  tagName?: string
  tagColor?: string
}

/** A product's picture, requested at its display size. */
export function ProductImage({ src, width, height, size, style, showTag = false, tagName = '赠品', tagColor, ...rest }: Props) {
  const box = getLayoutStyle({ width, height, size, style }, 96, 96)
  const uri = cdnPath({ src: formatImgOssPath(src), width: inPixels(box.width), height: inPixels(box.height) })
  const picture = <CommonImage {...rest} source={uri ? { uri } : null} style={[style, box]} />
  if (!showTag) return picture
  return (
    <View style={box}>
      {picture}
      <Text style={[styles.tag, !!tagColor && { backgroundColor: tagColor }]} numberOfLines={1}>
        {tagName}
      </Text>
    </View>
  )
}

/** Relative lengths ("100%") cannot be used for the request. */
const inPixels = (length: unknown) => (typeof length === 'number' ? length : undefined)

const styles = createStyle({
  tag: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    height: 20,
    paddingHorizontal: 4,
    borderRadius: '$radius_sm',
    overflow: 'hidden',
    backgroundColor: '$primaryColor',
    color: '$white',
    fontSize: '$fontSize_12',
    lineHeight: '$lineHeight_20',
  },
})
