import { type ReactNode, useRef, useState } from 'react'
import { Dimensions, View } from 'react-native'
import { Room } from '@/kit/layers/Room'
import { usePageScroll } from './usePageScroll'

/** A stretch of a page that goes on and on: far from what is seen it keeps its height and lets its content go. */
export function Stretch({ children }: { children: ReactNode }) {
  const box = useRef<View>(null)
  const [keptHeight, keepHeight] = useState<number>()
  usePageScroll('move', () =>
    box.current?.measureInWindow((_x, top, _width, height) => {
      // A page in the background has no height.
      if (!height) return
      const screen = Dimensions.get('window').height
      const isFar = top + height < -SCREENS_KEPT * screen || top > (1 + SCREENS_KEPT) * screen
      keepHeight(isFar ? height : undefined)
    }),
  )
  return (
    <View ref={box} collapsable={false} style={keptHeight !== undefined && { height: keptHeight }}>
      {keptHeight === undefined && <Room>{children}</Room>}
    </View>
  )
}

/** Before and behind the one that is seen. */
const SCREENS_KEPT = 2
