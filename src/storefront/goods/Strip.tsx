import { type ReactNode, use, useState } from 'react'
import type { ViewStyle } from 'react-native'
import { WhileNear } from '@/kit/layers/WhileNear'
import { SideScroll } from '@/kit/SideScroll'
import { ScreenWidth } from '@/kit/screen'
import { isWeb } from '@/platform/flags'

/** Products side by side. A phone draws those in view and the next one, and the others once somebody touches or moves the strip. */
export function Strip({ style, children }: { style: ViewStyle; children: ReactNode[] }) {
  const [isWhole, setWhole] = useState(isWeb)
  const inView = Math.ceil(use(ScreenWidth) / CARD)
  const showAll = () => setWhole(true)
  return (
    <SideScroll contentContainerStyle={style} onTouchStart={showAll} onScroll={showAll}>
      <WhileNear>{isWhole ? children : children.slice(0, inView + 1)}</WhileNear>
    </SideScroll>
  )
}

/** The narrowest card. */
const CARD = 104
