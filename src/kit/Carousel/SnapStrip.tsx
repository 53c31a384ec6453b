import { type ReactNode, type Ref, use, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet } from 'react-native'
import { PageShown } from '@/kit/layers/PageLayers'
import { isIOS } from '@/platform/flags'
import { nearestStop } from './nearestStop'

export type SnapStripHandle = { goTo: (stop: number, animated?: boolean) => void }

export type SnapStripProps = {
  ref?: Ref<SnapStripHandle>
  /** The scroll offsets at which the strip may come to rest, in ascending order. */
  stops: number[]
  /** Index of the initial stop. */
  first?: number
  vertical?: boolean
  /** Scrolls only programmatically, not by gestures. */
  locked?: boolean
  /** Accessible name. Also enables the arrow keys. */
  label?: string
  /** Focuses the strip on mount, for the arrow keys. */
  autoFocus?: boolean
  /** Called when the strip has come to rest at a stop. */
  onSettle?: (stop: number) => void
  /** Called when the user grabs or releases the strip. */
  onHold?: (held: boolean) => void
  children?: ReactNode
}

/** A scrolling strip that always comes to rest at one of its stops. It fills its parent. */
export function SnapStrip({ ref, stops, first = 0, vertical, locked, label, onSettle, onHold, children }: SnapStripProps) {
  const view = useRef<ScrollView>(null)
  const currentStop = useRef(first)
  /** When `goTo` last jumped to a stop. iOS reports the end of a jump like that of a movement, on a busy phone with a delay. */
  const jumpedAt = useRef(0)

  const place = (stop: number) => {
    const offset = stops[stop] ?? 0
    return vertical ? { x: 0, y: offset } : { x: offset, y: 0 }
  }
  // Constant, because phones scroll to `contentOffset` on every change, even during a gesture.
  const [start] = useState(() => place(first))
  const goTo = (stop: number, animated = true) => {
    if (!animated) currentStop.current = stop
    jumpedAt.current = animated ? 0 : Date.now()
    view.current?.scrollTo({ ...place(stop), animated })
  }
  useImperativeHandle(ref, () => ({ goTo }))

  // Keeps the current page when the pages are resized. In the same frame, Android would scroll before it resizes them.
  // Locking the strip while a finger moves it would leave it between two pages on iOS. So would opening another tab during a
  // movement, since iOS removes the views of hidden tabs.
  const isShown = use(PageShown)
  useEffect(() => {
    if (!isShown) return
    const frame = requestAnimationFrame(() => goTo(currentStop.current, false))
    return () => cancelAnimationFrame(frame)
  }, [stops.join(), locked, isShown])

  const settle = ({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const offset = vertical ? contentOffset.y : contentOffset.x
    const stop = nearestStop(stops, offset)
    // Phones also report the end of a movement that the user has interrupted.
    if (Date.now() - jumpedAt.current < 1000 || Math.abs((stops[stop] ?? 0) - offset) > 2) return
    currentStop.current = stop
    onSettle?.(stop)
  }

  // With `snapToOffsets`, iOS ignores `disableIntervalMomentum`: a quick swipe would skip pages.
  const interval = stops[1] ?? 0
  const isEven = stops.every((stop, index) => stop === index * interval)

  return (
    <ScrollView
      ref={view}
      horizontal={!vertical}
      scrollEnabled={!locked}
      {...(isIOS && isEven ? { snapToInterval: interval } : { snapToOffsets: stops })}
      disableIntervalMomentum
      decelerationRate="fast"
      contentOffset={start}
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      scrollsToTop={false}
      accessibilityLabel={label}
      style={styles.strip}
      onScrollBeginDrag={() => onHold?.(true)}
      onScrollEndDrag={event => {
        onHold?.(false)
        jumpedAt.current = 0
        // When released exactly at a stop, the strip does not move, and no further event follows.
        settle(event)
      }}
      onMomentumScrollEnd={settle}
    >
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({ strip: { flexGrow: 1, width: '100%' } })
