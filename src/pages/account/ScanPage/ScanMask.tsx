import { useEffect, useState } from 'react'
import { Animated, Easing, View } from 'react-native'
import { boxNone } from '@/kit/boxNone'
import { createStyle } from '@/kit/style'
import { useReducedMotion } from '@/kit/useReducedMotion'

/** Dims everything around the code, and animates a scan line. */
export function ScanMask() {
  const isReduced = useReducedMotion()
  const [line] = useState(() => new Animated.Value(0))

  useEffect(() => {
    if (isReduced) return
    const sweep = Animated.loop(
      Animated.timing(line, { toValue: HEIGHT, duration: 2000, easing: Easing.linear, useNativeDriver: true }),
    )
    sweep.start()
    return () => sweep.stop()
  }, [line, isReduced])

  return (
    <View style={[styles.mask, boxNone]}>
      <View style={styles.shade}>
        <View style={styles.window}>
          {!isReduced && <Animated.View style={[styles.line, { transform: [{ translateY: line }] }]} />}
          {[styles.topLeft, styles.topRight, styles.bottomLeft, styles.bottomRight].map((corner, index) => (
            <View key={index} style={[styles.corner, corner]} />
          ))}
        </View>
      </View>
    </View>
  )
}

const WIDTH = 260
const HEIGHT = 250
/** Wider than any screen: the dimmed area is the border of the window. */
const SHADE = 1500

const styles = createStyle({
  mask: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, alignItems: 'center', justifyContent: 'center' },
  shade: { margin: -SHADE, borderWidth: SHADE, borderColor: 'rgba(0, 0, 0, 0.5)' },
  window: { width: WIDTH, height: HEIGHT, overflow: 'hidden' },
  line: { height: 2, backgroundColor: '$primaryColor' },
  corner: { position: 'absolute', width: 40, height: 40, borderColor: '$primaryColor' },
  topLeft: { top: 0, left: 0, borderTopWidth: 3, borderLeftWidth: 3 },
  topRight: { top: 0, right: 0, borderTopWidth: 3, borderRightWidth: 3 },
  bottomLeft: { bottom: 0, left: 0, borderBottomWidth: 3, borderLeftWidth: 3 },
  bottomRight: { right: 0, bottom: 0, borderRightWidth: 3, borderBottomWidth: 3 },
})
