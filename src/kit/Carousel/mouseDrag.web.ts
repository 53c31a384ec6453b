import type { dragScroll } from './dragScroll.web'

/** Phones have no mouse: the code comes when one moves. */
const code = new Promise<typeof import('./dragScroll.web')>((resolve, reject) => {
  const hear = ({ pointerType }: PointerEvent) => {
    if (pointerType !== 'mouse') return
    window.removeEventListener('pointermove', hear)
    import('./dragScroll.web').then(resolve, reject)
  }
  window.addEventListener('pointermove', hear)
})

/** `dragScroll`, from then on. */
export const mouseDrag: typeof dragScroll = (box, options) => {
  let stop = () => {}
  let isOver = false
  code.then(
    late => {
      if (!isOver) stop = late.dragScroll(box, options)
    },
    () => {},
  )
  return () => {
    isOver = true
    stop()
  }
}
