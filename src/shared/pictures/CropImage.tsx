import { View } from 'react-native'
import { CommonImage } from '@/kit/CommonImage'
import type { ImageProps } from '@/kit/imageProps'

type Props = {
  source: ImageProps['source']
  /** The size at which the whole picture is drawn. */
  width: number
  height: number
  /** The part of it that shows; all of it when left out. */
  crop?: { top?: number; left?: number; width?: number; height?: number }
}

export function CropImage({ source, width, height, crop = {} }: Props) {
  const { top = 0, left = 0 } = crop
  return (
    <View style={{ width: crop.width ?? width, height: crop.height ?? height, overflow: 'hidden' }}>
      <CommonImage source={source} style={{ position: 'absolute', top: -top, left: -left, width, height }} />
    </View>
  )
}
