import { type ReactNode, use, useState } from 'react'
import type { ViewStyle } from 'react-native'
import { HorizontalScrollView } from '@/kit/HorizontalScrollView'
import { UnmountWhenFar } from '@/kit/layers/UnmountWhenFar'
import { ScreenWidth } from '@/kit/screen'
import { isWeb } from '@/platform/flags'

/** A horizontal list of products. On phones, those outside the viewport are only rendered when the user touches or scrolls it. */
export function Strip({ style, children }: { style: ViewStyle; children: ReactNode[] }) {
  const [isWhole, setWhole] = useState(isWeb)
  const inView = Math.ceil(use(ScreenWidth) / CARD)
  const showAll = () => setWhole(true)
  return (
    <HorizontalScrollView contentContainerStyle={style} onTouchStart={showAll} onScroll={showAll}>
      <UnmountWhenFar>{isWhole ? children : children.slice(0, inView + 1)}</UnmountWhenFar>
    </HorizontalScrollView>
  )
}

/** The width of the narrowest card. */
const CARD = 104
