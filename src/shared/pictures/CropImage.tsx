import { View } from 'react-native'
import { CommonImage } from '@/kit/CommonImage'
import type { ImageProps } from '@/kit/imageProps'

type Props = {
  source: ImageProps['source']
  /** The size of the whole picture. */
  width: number
  height: number
  /** The visible part; by default the whole picture. */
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
