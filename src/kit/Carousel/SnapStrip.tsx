import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet } from 'react-native'
import { nearestStop } from './nearestStop'

export type SnapStripHandle = { goTo: (stop: number, animated?: boolean) => void }

export type SnapStripProps = {
  ref?: Ref<SnapStripHandle>
  /** The scroll offsets at which the strip may come to rest, in ascending order. */
  stops: number[]
  /** The stop shown first. */
  first?: number
  vertical?: boolean
  /** Moves only when told to, not under the user's hand. */
  locked?: boolean
  /** Gives the strip a name and makes it answer to the arrow keys. */
  label?: string
  /** Those keys are its own from the beginning. */
  autoFocus?: boolean
  /** The strip has come to rest at a stop. */
  onSettle?: (stop: number) => void
  /** The user takes hold of the strip or lets it go. */
  onHold?: (held: boolean) => void
  children?: ReactNode
}

/** A scrolling strip that always comes to rest at one of its stops. It fills its parent. */
export function SnapStrip({ ref, stops, first = 0, vertical, locked, label, onSettle, onHold, children }: SnapStripProps) {
  const view = useRef<ScrollView>(null)
  const resting = useRef(first)

  const place = (stop: number) => {
    const offset = stops[stop] ?? 0
    return vertical ? { x: 0, y: offset } : { x: offset, y: 0 }
  }
  const goTo = (stop: number, animated = true) => {
    // Of a jump nothing is heard.
    if (!animated) resting.current = stop
    view.current?.scrollTo({ ...place(stop), animated })
  }
  useImperativeHandle(ref, () => ({ goTo }))

  // The strip keeps its page when the pages change their size.
  useEffect(() => goTo(resting.current, false), [stops.join()])

  const offsetIn = ({ nativeEvent }: ScrollEvent) => (vertical ? nativeEvent.contentOffset.y : nativeEvent.contentOffset.x)
  const settle = (event: ScrollEvent) => {
    resting.current = nearestStop(stops, offsetIn(event))
    onSettle?.(resting.current)
  }
  const letGo = (event: ScrollEvent) => {
    onHold?.(false)
    // Let go exactly at a stop, the strip does not move any more and says nothing further.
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
