import { type CSSProperties, type KeyboardEvent, useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { dragScroll } from './dragScroll.web'
import { nearestStop } from './nearestStop'
import type { SnapStripProps } from './SnapStrip'
import { isMotionReduced } from './useReducedMotion'

/** The browser's strip: the browser itself snaps a finger or a wheel to the stops, a dragging mouse is helped along. */
export function SnapStrip({ ref, stops, first = 0, vertical, locked, label, onSettle, onHold, children }: SnapStripProps) {
  const box = useRef<HTMLDivElement>(null)
  const resting = useRef(first)
  const held = useRef(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  const goTo = (stop: number, animated = true) => {
    const offset = stops[stop] ?? 0
    const behavior = animated && !isMotionReduced() ? 'smooth' : 'instant'
    box.current?.scrollTo({ [vertical ? 'top' : 'left']: offset, behavior })
  }
  useImperativeHandle(ref, () => ({ goTo }))

  useLayoutEffect(() => goTo(resting.current, false), [stops.join()])

  // Not every browser says when scrolling has ended: it has when nothing moved for a moment and nobody holds the strip.
  const awaitRest = () => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      const node = box.current
      if (!node || held.current) return
      const offset = vertical ? node.scrollTop : node.scrollLeft
      const stop = nearestStop(stops, offset)
      if (Math.abs((stops[stop] ?? 0) - offset) > 2) return goTo(stop)
      resting.current = stop
      onSettle?.(stop)
    }, 100)
  }
  const hold = (now: boolean) => {
    held.current = now
    onHold?.(now)
    if (!now) awaitRest()
  }

  const letGo = useRef<(speed: number) => void>(undefined)
  useEffect(() => {
    letGo.current = speed => {
      const node = box.current
      if (!node) return
      const offset = vertical ? node.scrollTop : node.scrollLeft
      const ahead = speed > 0 ? stops.findIndex(stop => stop > offset) : stops.findLastIndex(stop => stop < offset)
      goTo(Math.abs(speed) > 0.3 && ahead >= 0 ? ahead : nearestStop(stops, offset))
      hold(false)
    }
  })
  useEffect(() => {
    if (locked || !box.current) return
    return dragScroll(box.current, { vertical, onStart: () => hold(true), onEnd: speed => letGo.current?.(speed) })
  }, [locked, vertical])
  useEffect(() => () => clearTimeout(timer.current), [])

  const onKeyDown = (event: KeyboardEvent) => {
    const step = { [vertical ? 'ArrowDown' : 'ArrowRight']: 1, [vertical ? 'ArrowUp' : 'ArrowLeft']: -1 }[event.key]
    if (!step || event.target !== event.currentTarget) return
    event.preventDefault()
    goTo(Math.min(Math.max(resting.current + step, 0), stops.length - 1))
  }

  const axis: CSSProperties = vertical
    ? { flexDirection: 'column', overflowY: locked ? 'hidden' : 'auto', overflowX: 'hidden', scrollSnapType: 'y mandatory' }
    : { flexDirection: 'row', overflowX: locked ? 'hidden' : 'auto', overflowY: 'hidden', scrollSnapType: 'x mandatory' }
  const named = label && { role: 'group', 'aria-label': label, tabIndex: locked ? undefined : 0, onKeyDown }
  return (
    <div
      ref={box}
      style={{ ...strip, ...axis }}
      onScroll={awaitRest}
      onTouchStart={() => hold(true)}
      onTouchEnd={() => hold(false)}
      onTouchCancel={() => hold(false)}
      {...(named || null)}
    >
      {children}
      {stops.map((stop, index) => (
        <div key={index} aria-hidden style={{ ...marker, [vertical ? 'top' : 'left']: stop }} />
      ))}
    </div>
  )
}

const strip: CSSProperties = { display: 'flex', position: 'relative', width: '100%', height: '100%', scrollbarWidth: 'none' }

/** What the browser snaps to: a point at each stop. */
const marker: CSSProperties = {
  position: 'absolute',
  width: 1,
  height: 1,
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
  pointerEvents: 'none',
}
