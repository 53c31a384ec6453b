import { hasChangedSince, isTapMeant } from './quickTaps'

/** Blocks taps that were not meant for the element under the finger. Decides on mousedown, which would already move the focus. */
let isMeant = true
for (const type of ['mousedown', 'click'] as const) {
  window.addEventListener(
    type,
    event => {
      // The keyboard and `element.click()` cause clicks without a pointer.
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
  // A busy browser dispatches a tap late, and only then determines the element under the finger.
  return isTapMeant({ x, y, time }, thing, words + thing?.textContent) && !hasChangedSince(time)
}
