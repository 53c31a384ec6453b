import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native'

export type MotionProps = {
  visible: boolean
  /** In milliseconds. Leaving takes half as long. */
  duration: number
  /** Offset from which the content enters, and to which it leaves. */
  x?: number
  y?: number
  fades?: boolean
  style?: StyleProp<ViewStyle>
  testID?: string
  children?: ReactNode
}

/** Animates its content in on mount, and out when `visible` becomes false. */
export function Motion({ visible, duration, x = 0, y = 0, fades = true, style, ...props }: MotionProps) {
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: visible ? duration : duration / 2,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    })
    run.start()
    return () => run.stop()
  }, [progress, visible, duration])

  const move = (start: number) => progress.interpolate({ inputRange: [0, 1], outputRange: [start, 0] })
  const transform = [{ translateX: move(x) }, { translateY: move(y) }]
  return <Animated.View {...props} style={[style, { opacity: fades ? progress : 1, transform }]} />
}
