import { type ReactNode, useRef, useState } from 'react'
import { Dimensions, View } from 'react-native'
import { PlaceholderWhenFar } from '@/kit/layers/PlaceholderWhenFar'
import { usePageScroll } from './usePageScroll'

/** A section of a long page. Unmounts its content and keeps its height while it is far from the viewport. */
export function VirtualSection({ children }: { children: ReactNode }) {
  const box = useRef<View>(null)
  const [keptHeight, keepHeight] = useState<number>()
  usePageScroll('move', () =>
    box.current?.measureInWindow((_x, top, _width, height) => {
      // Covered pages have a height of 0.
      if (!height) return
      const screen = Dimensions.get('window').height
      const isFar = top + height < -SCREENS_KEPT * screen || top > (1 + SCREENS_KEPT) * screen
      keepHeight(isFar ? height : undefined)
    }),
  )
  return (
    <View ref={box} collapsable={false} style={keptHeight !== undefined && { height: keptHeight }}>
      {keptHeight === undefined && <PlaceholderWhenFar>{children}</PlaceholderWhenFar>}
    </View>
  )
}

/** Screens above and below the viewport in which sections stay mounted. */
const SCREENS_KEPT = 2
