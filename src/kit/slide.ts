import { useEffect, useState } from 'react'
import { Animated } from 'react-native'

/** A view that animates position and colour when its state changes. */
export const Sliding = Animated.View

/** Returns a function that interpolates a style value between off and on. */
export function useSlide(isOn: boolean) {
  const [position] = useState(() => new Animated.Value(isOn ? 1 : 0))
  useEffect(() => {
    const slide = Animated.timing(position, { toValue: isOn ? 1 : 0, duration: 200, useNativeDriver: false })
    slide.start()
    return () => slide.stop()
  }, [isOn, position])
  return <Value extends string | number>(off: Value, on: Value) =>
    position.interpolate({ inputRange: [0, 1], outputRange: [off, on] as string[] | number[] })
}
