import {
  type CSSProperties,
  type KeyboardEvent,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react'
import { PageShown } from '@/kit/layers/PageLayers'
import { isMotionReduced } from '@/kit/useReducedMotion'
import { dragScroll } from './dragScroll.web'
import { nearestStop } from './nearestStop'
import type { SnapStripProps } from './SnapStrip'

/** The version for browsers. They snap touches and the wheel to the stops themselves; dragging with the mouse needs help. */
export function SnapStrip({
  ref,
  stops,
  first = 0,
  vertical,
  locked,
  label,
  autoFocus,
  onSettle,
  onHold,
  children,
}: SnapStripProps) {
  const box = useRef<HTMLDivElement>(null)
  const currentStop = useRef(first)
  /** The stop that `goTo` is scrolling to. */
  const target = useRef<number>(undefined)
  const held = useRef(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  const goTo = (stop: number, animated = true) => {
    target.current = stop
    const offset = stops[stop] ?? 0
    const behavior = animated && !isMotionReduced() ? 'smooth' : 'instant'
    box.current?.scrollTo(vertical ? { top: offset, behavior } : { left: offset, behavior })
  }
  useImperativeHandle(ref, () => ({ goTo }))

  useLayoutEffect(() => {
    // A new strip is already at its beginning, and scrolling would force a layout.
    if (stops[currentStop.current]) goTo(currentStop.current, false)
  }, [stops.join()])

  // Not every browser fires `scrollend`. The strip is at rest when no scroll event has arrived for a moment and nobody holds it.
  const awaitRest = () => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      const node = box.current
      // A covered strip has no size and reports offset 0. Before the first measurement, all stops are 0, too.
      if (!node?.clientWidth || held.current || !stops.at(-1)) return
      const offset = vertical ? node.scrollTop : node.scrollLeft
      const stop = nearestStop(stops, offset)
      // A slow browser may pause in the middle of an animation.
      if (Math.abs((stops[stop] ?? 0) - offset) > 2) return goTo(target.current ?? stop)
      target.current = undefined
      currentStop.current = stop
      onSettle?.(stop)
    }, 100)
  }
  const hold = (now: boolean) => {
    held.current = now
    if (now) target.current = undefined
    onHold?.(now)
    if (!now) awaitRest()
  }

  // If the page was covered while the strip moved, `onSettle` follows when the page is shown again.
  const isShown = use(PageShown)
  useEffect(() => {
    if (isShown) awaitRest()
  }, [isShown])

  const takeHold = useEffectEvent(() => hold(true))
  const letGo = useEffectEvent((speed: number) => {
    const node = box.current
    if (!node) return
    const offset = vertical ? node.scrollTop : node.scrollLeft
    const ahead = speed > 0 ? stops.findIndex(stop => stop > offset) : stops.findLastIndex(stop => stop < offset)
    goTo(Math.abs(speed) > 0.3 && ahead >= 0 ? ahead : nearestStop(stops, offset))
    hold(false)
  })
  useEffect(() => {
    if (locked || !box.current) return
    return dragScroll(box.current, { vertical, onStart: () => takeHold(), onEnd: speed => letGo(speed) })
  }, [locked, vertical])
  useEffect(() => () => clearTimeout(timer.current), [])

  const onKeyDown = (event: KeyboardEvent) => {
    const [back, on] = vertical ? ['ArrowUp', 'ArrowDown'] : ['ArrowLeft', 'ArrowRight']
    if (locked || event.target !== event.currentTarget || (event.key !== back && event.key !== on)) return
    event.preventDefault()
    goTo(Math.min(Math.max(currentStop.current + (event.key === on ? 1 : -1), 0), stops.length - 1))
  }

  // Runs before the surrounding dialog sets the focus.
  useEffect(() => {
    if (autoFocus) box.current?.focus({ preventScroll: true })
  }, [autoFocus])

  const axis: CSSProperties = vertical
    ? { flexDirection: 'column', overflowY: locked ? 'hidden' : 'auto', overflowX: 'hidden', scrollSnapType: 'y mandatory' }
    : { flexDirection: 'row', overflowX: locked ? 'hidden' : 'auto', overflowY: 'hidden', scrollSnapType: 'x mandatory' }
  return (
    // biome-ignore lint/a11y/useSemanticElements: pages in a strip are not fields of a form.
    <div
      ref={box}
      role="group"
      aria-label={label}
      // Keeps the focus while the strip is locked for a moment.
      tabIndex={label ? (locked ? -1 : 0) : undefined}
      style={{ ...strip, ...axis }}
      onKeyDown={onKeyDown}
      onScroll={awaitRest}
      onTouchStart={() => hold(true)}
      onTouchEnd={() => hold(false)}
      onTouchCancel={() => hold(false)}
    >
      {children}
      {/* Before the first measurement, all stops are 0. Safari would stay with any of them when they move apart. */}
      {!!stops.at(-1) &&
        stops.map((stop, index) => (
          <div key={index} aria-hidden style={vertical ? { ...marker, top: stop } : { ...marker, left: stop }} />
        ))}
    </div>
  )
}

const strip: CSSProperties = { display: 'flex', position: 'relative', width: '100%', height: '100%', scrollbarWidth: 'none' }

/** A snap point at each stop. */
const marker: CSSProperties = {
  position: 'absolute',
  width: 1,
  height: 1,
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
  pointerEvents: 'none',
}
