import { useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, View, type ViewStyle } from 'react-native'
import { createStyle, overrideStyles, type StyleOverrides } from './style'

type Props = {
  /** The filled share, 0 to 100. */
  percent?: number
  /** Accessible name. */
  label?: string
  /** "fixed" pins the bar to the top of its parent. */
  position?: 'normal' | 'fixed'
  /** Whether the unfilled part is visible. */
  unfilled?: boolean
  /** Without a height the bar grows to fill its parent. */
  height?: number
  /** Animates the bar from zero whenever `percent` changes. */
  appearTransition?: boolean
  barStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

export function Progress({
  label = '进度',
  percent,
  position = 'normal',
  unfilled = true,
  height,
  appearTransition,
  barStyle,
  ...props
}: Props) {
  const styles = overrideStyles(sheet, props.styles)
  const share = Math.min(100, Math.max(0, Number(percent) || 0))
  const [grown] = useState(() => new Animated.Value(appearTransition ? 0 : 1))
  useEffect(() => {
    if (!appearTransition) return
    grown.setValue(0)
    const growth = Animated.timing(grown, { toValue: 1, duration: 1000, easing: Easing.linear, useNativeDriver: false })
    growth.start()
    return () => growth.stop()
  }, [share, appearTransition, grown])

  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={share}
      style={[
        styles.progressOuter,
        position === 'fixed' && fixed,
        !unfilled && { backgroundColor: 'transparent' },
        props.style,
        height !== undefined && { height, flexGrow: 0 },
      ]}
    >
      <Animated.View
        style={[
          styles.progressBar,
          { width: grown.interpolate({ inputRange: [0, 1], outputRange: ['0%', `${share}%`] }) },
          barStyle,
        ]}
      />
    </View>
  )
}

const fixed: ViewStyle = { position: 'absolute', top: 0, left: 0, right: 0 }

const sheet = createStyle({
  progressOuter: { flexGrow: 1, overflow: 'hidden', backgroundColor: '$progress_outer_background_color' },
  progressBar: { height: '100%', backgroundColor: '$progress_bar_background_color' },
})
