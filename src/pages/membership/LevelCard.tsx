import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Image } from '@/kit/Image'
import { createStyle } from '@/kit/style'
import { Wrapper } from '@/kit/Wrapper'

type Props = {
  /** Weight of the level, which determines the colours. */
  weight?: number
  /** Background picture from the backend. The colours below keep white text readable without it. */
  picture?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Card of a member level, for white text. */
export function LevelCard({ weight = 0, picture, style, children }: Props) {
  const [start, end] = gradients[weight] ?? defaultGradient
  return (
    <View style={[styles.card, style]}>
      <Wrapper start={start} end={end} style={StyleSheet.absoluteFill}>
        <View style={[styles.disc, styles.ring]} />
        <View style={[styles.disc, styles.spot]} />
      </Wrapper>
      {!!picture && <Image source={{ uri: picture }} resizeMode="cover" style={StyleSheet.absoluteFill} />}
      {children}
    </View>
  )
}

const defaultGradient = ['#8A8A94', '#5E5E68'] as const
/** From the lowest level to the highest. */
const gradients: readonly (readonly [start: string, end: string])[] = [
  ['#7F8C9C', '#55616F'],
  ['#8496AC', '#4F627A'],
  ['#BD9049', '#8A611F'],
  ['#6F83AE', '#3C4D78'],
  ['#4C4A5E', '#201F2C'],
  ['#B07A58', '#7A4A2F'],
  ['#4F8F7D', '#275B4D'],
  ['#A0669A', '#643561'],
  ['#B95646', '#7A2A20'],
  ['#2F3B59', '#0E1424'],
]

const styles = createStyle({
  card: { overflow: 'hidden' },
  disc: { position: 'absolute', borderRadius: 999, pointerEvents: 'none' },
  ring: { top: -70, right: -40, width: 220, height: 220, borderWidth: 30, borderColor: 'rgba(255, 255, 255, 0.08)' },
  spot: { right: 110, bottom: -60, width: 120, height: 120, backgroundColor: 'rgba(255, 255, 255, 0.06)' },
})
