import { isTapMeant } from '@/kit/quickTaps'

/**
 * Nothing is pressed by taps of the next milliseconds. A busy browser tells of them later, and looks only then what lies
 * under the finger: what counts is when they were made.
 */
export const passOverTaps = (duration: number) => {
  end = performance.now() + duration
}
let end = 0

/** The beginning of a tap would take the focus away from what has just opened. */
for (const type of ['mousedown', 'click'] as const) {
  window.addEventListener(
    type,
    event => {
      // Keys and the client itself press without a pointer.
      if (!event.isTrusted || event.detail === 0 || (isMeant(event) && event.timeStamp >= end)) return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )
}

function isMeant({ target, clientX: x, clientY: y, timeStamp: time }: MouseEvent) {
  const thing = target instanceof Element ? target.closest('[data-press]') : null
  return isTapMeant({ x, y, time }, thing, `${thing?.getAttribute('aria-label')}${thing?.textContent}`)
}
