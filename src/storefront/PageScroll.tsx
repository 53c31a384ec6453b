import { type ReactNode, useRef, useState } from 'react'
import { ScrollView } from 'react-native'
import { SafeBottomInset } from '@/kit/screen'
import { PageScrollContext } from './usePageScroll'

/** The scrolling body of a designed page. Its widgets hear of it (`usePageScroll`). */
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
    // A page in the background has no height.
    if (!visible || offset + visible + NEAR < content || askedAt === content) return
    place.current.askedAt = content
    for (const run of listeners.end) run()
  }
  return (
    <PageScrollContext value={listen}>
      <ScrollView
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => move({ visible: nativeEvent.layout.height })}
        onContentSizeChange={(_, content) => {
          // A short page may never be scrolled. Small changes are its footer's, not new rows.
          if (content > place.current.content + 100) move({ content })
        }}
        onScroll={({ nativeEvent }) => {
          const now = Date.now()
          // What failed is asked for again by the next movement, not by the rest of this one.
          const isNewMovement = now - place.current.movedAt > PAUSE_BETWEEN_MOVEMENTS
          if (isNewMovement) for (const run of listeners.begin) run()
          move({
            offset: nativeEvent.contentOffset.y,
            visible: nativeEvent.layoutMeasurement.height,
            content: nativeEvent.contentSize.height,
            movedAt: now,
            ...(isNewMovement && { askedAt: 0 }),
          })
        }}
      >
        {children}
      </ScrollView>
    </PageScrollContext>
  )
}

const NEAR = 200 + SafeBottomInset
/** Milliseconds. */
const PAUSE_BETWEEN_MOVEMENTS = 200
