import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Image } from '@/kit/Image'
import type { ImageProps } from '@/kit/imageProps'

type Props = Pick<ImageProps, 'source' | 'resizeMode'> & { style?: StyleProp<ViewStyle>; children?: ReactNode }

export function CommonImageBackground({ source, resizeMode = 'cover', style, children }: Props) {
  return (
    <View style={style}>
      <Image source={source} resizeMode={resizeMode} style={StyleSheet.absoluteFill} />
      {children}
    </View>
  )
}
