import { useLayoutEffect } from 'react'
import { View } from 'react-native'
import { noteChange } from '@/kit/quickTaps'
import { createStyle } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'

/** Goes on below a white bar at the foot of a page, which ends above the phone's own bar, down to the window's edge. */
export function UnderFoot({ isCostly = false }) {
  const { bottom } = useInsets()
  // The bar may come with the mall's answer, under a finger that still taps the one of the page before. What it costs to go on
  // from here has to be read first.
  useLayoutEffect(() => noteChange(isCostly ? { lasts: 1000 } : {}), [isCostly])
  return <View style={[styles.ground, { bottom: -bottom, height: bottom }]} />
}

const styles = createStyle({ ground: { position: 'absolute', right: 0, left: 0, backgroundColor: '$white' } })
