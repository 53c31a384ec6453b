import type { dragScroll } from './dragScroll.web'

/** Phones have no mouse: the code comes when one moves. Until then these wait for it, but none that is gone. */
const waiting = new Set<() => void>()
let late: typeof dragScroll | undefined

const hear = ({ pointerType }: PointerEvent) => {
  if (pointerType !== 'mouse') return
  window.removeEventListener('pointermove', hear)
  import('./dragScroll.web').then(
    code => {
      late = code.dragScroll
      for (const start of waiting) start()
      waiting.clear()
    },
    () => {},
  )
}
window.addEventListener('pointermove', hear)

/** `dragScroll`, from then on. */
export const mouseDrag: typeof dragScroll = (box, options) => {
  let stop: (() => void) | undefined
  const start = () => {
    stop = late?.(box, options)
  }
  if (late) start()
  else waiting.add(start)
  return () => {
    waiting.delete(start)
    stop?.()
  }
}
