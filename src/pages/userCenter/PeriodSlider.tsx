import { useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useReducedMotion } from '@/kit/useReducedMotion'
import { isNative } from '@/platform/flags'

type Props<Value> = {
  /** What is switched, for screen readers. */
  label: string
  options: readonly { label: string; value: Value }[]
  value: Value
  onChange: (value: Value) => void
  /** For a first option that is longer than the others. */
  firstItemWidth?: number
  itemWidth?: number
}

/** Switches the period of a card. A pill slides to the selected option. */
export function PeriodSlider<Value extends string>({
  label,
  options,
  value,
  onChange,
  itemWidth = 60,
  firstItemWidth = itemWidth,
}: Props<Value>) {
  const chosen = Math.max(
    options.findIndex(option => option.value === value),
    0,
  )
  const offset = chosen && firstItemWidth + (chosen - 1) * itemWidth
  const lessMotion = useReducedMotion()
  const [place] = useState(() => new Animated.Value(offset))
  useEffect(() => {
    const animation = Animated.timing(place, { toValue: offset, duration: lessMotion ? 0 : 300, useNativeDriver: isNative })
    animation.start()
    return () => animation.stop()
  }, [place, offset, lessMotion])

  return (
    <View role="radiogroup" aria-label={label} style={styles.track}>
      <Animated.View style={[styles.pill, { width: chosen ? itemWidth : firstItemWidth, transform: [{ translateX: place }] }]} />
      {options.map((option, index) => (
        <Pressable
          key={option.value}
          role="radio"
          aria-checked={index === chosen}
          neighbours={['left', 'right']}
          style={[styles.item, { width: index ? itemWidth : firstItemWidth }]}
          onPress={() => index !== chosen && onChange(option.value)}
        >
          <Text style={[styles.text, index === chosen && styles.chosen]}>{option.label}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = createStyle({
  track: { flexDirection: 'row', height: 32, borderRadius: 16, backgroundColor: '$lightGrayBackground' },
  pill: {
    position: 'absolute',
    top: 2,
    left: 0,
    height: 28,
    borderRadius: 14,
    backgroundColor: '$primaryColor',
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.15)',
  },
  item: { alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  chosen: { fontWeight: '600', color: '$white' },
})
