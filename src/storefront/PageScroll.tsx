import { type ReactNode, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView } from 'react-native'
import { SafeBottomInset } from '@/kit/screen'
import { PageScrollContext } from './usePageScroll'

/** The scroll view of a designed page. Widgets can listen to it with `usePageScroll`. */
export function PageScroll({ children }: { children: ReactNode }) {
  const [listeners] = useState(() => ({ begin: new Set<() => void>(), move: new Set<() => void>(), end: new Set<() => void>() }))
  const [listen] = useState(() => (event: keyof typeof listeners, run: () => void) => {
    listeners[event].add(run)
    return () => void listeners[event].delete(run)
  })
  const place = useRef({ offset: 0, visible: 0, content: 0, movedAt: 0, askedAt: 0 })

  const move = (change: Partial<typeof place.current>) => {
    const { offset, visible, content, askedAt } = Object.assign(place.current, change)
    for (const run of listeners.move) run()
    // Covered pages have a height of 0.
    if (!visible || offset + visible + NEAR < content || askedAt === content) return
    place.current.askedAt = content
    for (const run of listeners.end) run()
  }
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const offset = nativeEvent.contentOffset.y
    if (offset === place.current.offset) return
    const now = Date.now()
    // Failed requests are only repeated by the next scroll gesture.
    const isNewMovement = now - place.current.movedAt > PAUSE_BETWEEN_MOVEMENTS
    if (isNewMovement) for (const run of listeners.begin) run()
    // The event's content height may be older than the latest rows.
    move({
      offset,
      visible: nativeEvent.layoutMeasurement.height,
      movedAt: now,
      ...(isNewMovement && { askedAt: 0 }),
    })
  }
  return (
    <PageScrollContext value={listen}>
      <ScrollView
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => move({ visible: nativeEvent.layout.height })}
        onContentSizeChange={(_, content) => {
          // Short pages never scroll, so check here, too. Small changes come from the footer, not from new rows.
          const hasNewRows = content > place.current.content + 100
          place.current.content = content
          if (hasNewRows) move({})
        }}
        onScroll={follow}
        // Android drops the last scroll events because of the throttle, even at the end of the page.
        onMomentumScrollEnd={follow}
      >
        {children}
      </ScrollView>
    </PageScrollContext>
  )
}

const NEAR = 200 + SafeBottomInset
/** Milliseconds. */
const PAUSE_BETWEEN_MOVEMENTS = 200
