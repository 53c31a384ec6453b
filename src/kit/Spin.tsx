import { type ReactNode, useEffect } from 'react'
import { Animated, Easing } from 'react-native'

/** Rotates its content. All instances share one animation, which stops when the last one unmounts. */
export function Spin({ children }: { children: ReactNode }) {
  useEffect(() => {
    if (++count === 1) {
      // Phones repeat a loop from the value at which it starts. Otherwise, the spinner would turn less each time it is shown.
      turn.setValue(0)
      spinning.start()
    }
    return () => {
      if (--count === 0) spinning.stop()
    }
  }, [])
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>
}

let count = 0
const turn = new Animated.Value(0)
const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] })
const spinning = Animated.loop(
  Animated.timing(turn, { toValue: 1, duration: 1500, easing: Easing.linear, useNativeDriver: true, isInteraction: false }),
)
