import type { GestureResponderEvent } from 'react-native'

/** In milliseconds. A slow double tap takes 300, and a busy phone reports the second tap late. */
export const DOUBLE_TAP = 450
/** Time to read a question, or what is about to be paid. */
const READING_TIME = 1000
/** Maximum distance between two taps of a finger that stays in place, and of one that returns to the same place. */
const SAME_TAP_DISTANCE = 20
const SAME_PLACE_DISTANCE = 40

/** `explain` is set by the app, and tells users why a tap was ignored. */
export const earlyTaps = { explain: () => {} }

type Place = { x: number; y: number }
type Tap = Place & { time: number }
/**
 * The last tap. `target`, `label` and `countedAt` belong to the last tap that counted, `firstAt` to the first of its series on the
 * same element.
 */
let last: (Tap & { target?: unknown; label?: string; countedAt: number; firstAt: number }) | undefined
/** `firstAt` before the last tap. */
let previousFirstAt = Number.NEGATIVE_INFINITY
let change = { time: Number.NEGATIVE_INFINITY, end: Number.NEGATIVE_INFINITY, pause: 0 }

/**
 * Call this when new content appears under the finger: a page, a sheet, or a footer that arrives with a response. For a moment,
 * taps at the place of the previous tap are ignored, because the user cannot have seen the content yet.
 * `mustRead` is for questions and payments: taps only count again after a longer pause, however long the tapping goes on.
 * `place` replaces the place of the previous tap.
 */
export function ignoreStaleTaps({ mustRead = false, place }: { mustRead?: boolean; place?: Place } = {}) {
  const pause = mustRead ? READING_TIME : 0
  const time = performance.now()
  const isWaiting = time < change.end
  const end = Math.max(change.end, time + Math.max(pause, DOUBLE_TAP))
  if (place) last = { ...never, time, ...last, ...place }
  change = { time, end, pause: isWaiting ? Math.max(change.pause, pause) : pause }
}

const never = { countedAt: Number.NEGATIVE_INFINITY, firstAt: Number.NEGATIVE_INFINITY }

let lastTouch: Place | undefined

/** Records where the user touches the app. Taps on text fields are not reported as presses. */
export function recordTouch({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  lastTouch = { x: pageX, y: pageY }
}
export const placeOfLastTouch = () => lastTouch

/** Whether the user has tapped anything else since then. Ignored taps do not count, and neither do impatient repetitions. */
export const hasTappedElsewhereSince = (time: number) => !!last && last.firstAt > time

/**
 * Call this if the last tap had no effect because an action is still running. `start` is when that action began. The tap then does not
 * count as tapping elsewhere. If the user had tapped elsewhere before, he no longer waits for the action, and nothing changes.
 */
export function ignoreLastTap(start: number) {
  if (last && previousFirstAt <= start) last.firstAt = previousFirstAt
}

export const hasChangedSince = (time: number) => time < change.time

/**
 * Whether a tap was meant for the element it hits. The second tap of a double tap only counts for the same element with the same
 * text: not for the next tab, which has moved there, and not for 完成 that replaces 编辑.
 */
export function isDeliberateTap(tap: Tap, target: unknown, text: string) {
  // Digits are ignored: counters change by themselves, or because of the tap.
  const label = text.replace(/\d/g, '')
  const distance = last ? Math.hypot(tap.x - last.x, tap.y - last.y) : Number.POSITIVE_INFINITY
  // An ignored tap does not prove that the user has seen the new content.
  const hasChanged = !!last && last.countedAt <= change.time
  // Tapping 返回 repeatedly goes back page by page: the same text on new content is timed from the last tap that counted. Different
  // texts (确定支付 after 提交订单) and the next row's 删除 need a pause first.
  const previousTime = last && (hasChanged && last.label === label ? last.countedAt : last.time)
  const isDoubleTap = previousTime !== undefined && tap.time - previousTime < DOUBLE_TAP && distance < SAME_TAP_DISTANCE
  const isAtSamePlace = hasChanged && distance < SAME_PLACE_DISTANCE
  const isTooEarly = tap.time < change.end && isAtSamePlace
  if (isTooEarly) {
    // This is no double tap: the user wonders why nothing happens.
    if (tap.time - change.time > DOUBLE_TAP) earlyTaps.explain()
    change.end = Math.max(change.end, tap.time + change.pause)
  }
  const isRepeated = !!last && last.target === target && last.label === label
  const isDeliberate = !isTooEarly && (!isDoubleTap || isRepeated)
  // Browsers also report taps beside all elements, with null.
  const firstAt = last && (isRepeated || target === null) ? last.firstAt : tap.time
  if (isDeliberate && last) previousFirstAt = last.firstAt
  last = isDeliberate ? { ...tap, target, label, countedAt: tap.time, firstAt } : { ...never, ...last, ...tap }
  return isDeliberate
}

/** `isDeliberateTap` for a touch event of React Native. Presses by screen readers have no position. */
export function isDeliberateTouch({ nativeEvent, currentTarget }: Partial<GestureResponderEvent> = {}, text = '') {
  const { pageX = Number.NaN, pageY = Number.NaN } = nativeEvent ?? {}
  return isDeliberateTap({ x: pageX, y: pageY, time: performance.now() }, currentTarget, text)
}
