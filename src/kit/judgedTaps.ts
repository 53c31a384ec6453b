import { hasChangedSince, isTapMeant } from './quickTaps'

/**
 * Where a browser's tap is not meant for what it meets, that never hears of it. It is judged by its beginning, which would
 * take the focus already.
 */
let isMeant = true
for (const type of ['mousedown', 'click'] as const) {
  window.addEventListener(
    type,
    event => {
      // Keys and the client itself press without a pointer.
      if (!event.isTrusted || event.detail === 0) return
      if (type === 'mousedown') isMeant = judge(event)
      if (isMeant) return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )
}

function judge({ target, clientX: x, clientY: y, timeStamp: time }: MouseEvent) {
  const thing = target instanceof Element ? target.closest('[data-press]') : null
  const words = ['aria-label', 'aria-pressed'].map(name => thing?.getAttribute(name)).join()
  // A busy browser tells of a tap later, and looks only then what lies under the finger.
  return isTapMeant({ x, y, time }, thing, words + thing?.textContent) && !hasChangedSince(time)
}
