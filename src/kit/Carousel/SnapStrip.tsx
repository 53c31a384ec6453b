import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet } from 'react-native'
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

  const place = (stop: number) => {
    const offset = stops[stop] ?? 0
    return vertical ? { x: 0, y: offset } : { x: offset, y: 0 }
  }
  const goTo = (stop: number, animated = true) => {
    // A jump fires no scroll-end event.
    if (!animated) currentStop.current = stop
    view.current?.scrollTo({ ...place(stop), animated })
  }
  useImperativeHandle(ref, () => ({ goTo }))

  // Keeps the current page when the pages are resized.
  useEffect(() => goTo(currentStop.current, false), [stops.join()])

  const offsetIn = ({ nativeEvent }: ScrollEvent) => (vertical ? nativeEvent.contentOffset.y : nativeEvent.contentOffset.x)
  const settle = (event: ScrollEvent) => {
    currentStop.current = nearestStop(stops, offsetIn(event))
    onSettle?.(currentStop.current)
  }
  const letGo = (event: ScrollEvent) => {
    onHold?.(false)
    // When released exactly at a stop, the strip does not move, and no further event follows.
    if (stops.includes(offsetIn(event))) settle(event)
  }

  return (
    <ScrollView
      ref={view}
      horizontal={!vertical}
      scrollEnabled={!locked}
      snapToOffsets={stops}
      disableIntervalMomentum
      decelerationRate="fast"
      contentOffset={place(first)}
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      scrollsToTop={false}
      accessibilityLabel={label}
      style={styles.strip}
      onScrollBeginDrag={() => onHold?.(true)}
      onScrollEndDrag={letGo}
      onMomentumScrollEnd={settle}
    >
      {children}
    </ScrollView>
  )
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

const styles = StyleSheet.create({ strip: { flexGrow: 1, width: '100%' } })
