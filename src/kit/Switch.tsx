import type { StyleProp, ViewStyle } from 'react-native'
import { Pressable, type PressableProps } from './Pressable'
import { Sliding, useSlide } from './slide'
import { createStyle } from './style'

type Props = Omit<PressableProps, 'children' | 'style' | 'onPress' | 'disabled'> & {
  value?: boolean
  onChange?: (value: boolean) => void
  disabled?: boolean
  width?: number
  barHeight?: number
  circleSize?: number
  backgroundActive?: string
  backgroundInactive?: string
  containerStyle?: StyleProp<ViewStyle>
}

/** A controlled on/off switch. */
export function Switch({
  value = false,
  onChange,
  disabled = false,
  width = 40,
  barHeight = 24,
  circleSize = 20,
  backgroundActive = '#C52E27',
  backgroundInactive = '#CCCCCC',
  containerStyle,
  ...press
}: Props) {
  const between = useSlide(value)
  const knob = {
    width: circleSize,
    height: circleSize,
    borderRadius: circleSize,
    backgroundColor: between(disabled ? '#F0F0F0' : '#ffffff', '#ffffff'),
    transform: [{ translateX: between(gap, width - gap - circleSize) }],
  }
  return (
    <Pressable
      {...press}
      accessibilityRole="switch"
      aria-checked={value}
      disabled={disabled}
      pressedStyle={null}
      style={styles.touch}
      onPress={() => onChange?.(!value)}
    >
      <Sliding
        style={[
          styles.bar,
          { width, height: barHeight, borderRadius: barHeight, backgroundColor: between(backgroundInactive, backgroundActive) },
          containerStyle,
        ]}
      >
        <Sliding style={[styles.knob, knob]} />
      </Sliding>
    </Pressable>
  )
}

/** Space between the knob and the end of the bar. */
const gap = 2

const styles = createStyle({
  touch: { alignSelf: 'flex-start' },
  bar: { justifyContent: 'center' },
  knob: { borderWidth: 0.5, borderColor: '$white' },
})
