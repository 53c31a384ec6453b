type Options = { vertical?: boolean; onStart?: () => void; onEnd?: (speed: number) => void }

/**
 * Lets the mouse drag a scrolling box like a finger, without clicking the content.
 * `onEnd` receives the speed in pixels per millisecond. Returns a function that removes the listeners.
 */
export function dragScroll(box: HTMLElement, { vertical, onStart, onEnd }: Options = {}) {
  const listening = new AbortController()
  const { signal } = listening
  const side = vertical ? 'scrollTop' : 'scrollLeft'
  const along = (event: MouseEvent) => (vertical ? event.clientY : event.clientX)
  const scrollSnapType = box.style.scrollSnapType
  let dragged = false

  const press = (down: PointerEvent) => {
    dragged = false
    const field = down.target instanceof Element && down.target.closest('input, textarea, select')
    if (down.pointerType !== 'mouse' || down.button !== 0 || field) return
    let start = box[side]
    let lastOffset = start
    let last = { at: along(down), time: down.timeStamp }
    let speed = 0
    const drag = new AbortController()

    const move = (event: PointerEvent) => {
      const distance = along(event) - along(down)
      if (!dragged && Math.abs(distance) < 5) return
      if (!dragged) {
        dragged = true
        box.style.scrollSnapType = 'none'
        onStart?.()
      }
      // Continues from the new offset if something else has scrolled the box, such as pages inserted before the visible one.
      if (box[side] !== lastOffset) start = box[side]
      box[side] = start - distance
      lastOffset = box[side]
      if (event.timeStamp > last.time) speed = (last.at - along(event)) / (event.timeStamp - last.time)
      last = { at: along(event), time: event.timeStamp }
    }
    const release = (event: PointerEvent) => {
      drag.abort()
      if (!dragged) return
      onEnd?.(event.timeStamp - last.time > 80 ? 0 : speed)
      // Snapping immediately would skip the end of the animation.
      setTimeout(() => {
        box.style.scrollSnapType = scrollSnapType
      }, 400)
    }
    window.addEventListener('pointermove', move, { signal: drag.signal })
    window.addEventListener('pointerup', release, { signal: drag.signal })
    window.addEventListener('pointercancel', release, { signal: drag.signal })
    signal.addEventListener('abort', () => drag.abort())
  }

  const swallowClick = (event: MouseEvent) => {
    if (!dragged) return
    dragged = false
    event.stopPropagation()
    event.preventDefault()
  }

  box.addEventListener('pointerdown', press, { signal })
  box.addEventListener('click', swallowClick, { signal, capture: true })
  box.addEventListener('dragstart', event => event.preventDefault(), { signal })
  return () => listening.abort()
}
