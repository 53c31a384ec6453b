import { hasChangedSince, isDeliberateTap } from './quickTaps'

/** Blocks taps that were not meant for the element under the finger. Decides on mousedown, which would already move the focus. */
let isDeliberate = true
for (const type of ['mousedown', 'click'] as const) {
  window.addEventListener(
    type,
    event => {
      // The keyboard and `element.click()` cause clicks without a pointer.
      if (!event.isTrusted || event.detail === 0) return
      if (type === 'mousedown') isDeliberate = isDeliberateClick(event)
      if (isDeliberate) return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )
}

function isDeliberateClick({ target, clientX: x, clientY: y, timeStamp: time }: MouseEvent) {
  const element = target instanceof Element ? target.closest('[data-press]') : null
  const label = ['aria-label', 'aria-pressed'].map(name => element?.getAttribute(name)).join()
  // A busy browser dispatches a tap late, and only then determines the element under the finger.
  return isDeliberateTap({ x, y, time }, element, label + element?.textContent) && !hasChangedSince(time)
}
