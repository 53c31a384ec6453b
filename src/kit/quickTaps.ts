import type { GestureResponderEvent } from 'react-native'

/** In milliseconds. A slow double tap takes 300, and a busy phone reports the second tap late. */
export const DOUBLE_TAP = 450
/** Maximum distance between two taps of a finger that stays in place, and of one that returns to the same place. */
const STEADY = 20
const RETURNING = 40

type Tap = { x: number; y: number; time: number }
/** The last tap. `thing`, `words` and `meantAt` belong to the last tap that counted. */
let last: (Tap & { thing?: unknown; words?: string; meantAt: number }) | undefined
let change = { time: Number.NEGATIVE_INFINITY, isEverywhere: false, end: Number.NEGATIVE_INFINITY }

/**
 * Call this when new content appears under the finger: a page, a sheet, or a footer that arrives with a response. For a moment,
 * taps at the place of the previous tap are ignored, because the user cannot have seen the content yet.
 * `isEverywhere` ignores taps in any place, for when the previous tap may be unknown. `lasts` extends the time, for content that
 * costs money and has to be read.
 */
export function noteChange({ isEverywhere = false, lasts = DOUBLE_TAP } = {}) {
  const time = performance.now()
  change = { time, isEverywhere, end: Math.max(change.end, time + lasts) }
}

export const hasChangedSince = (time: number) => time < change.time

/**
 * Whether a tap was meant for the element it hits. The second tap of a double tap only counts for the same element with the same
 * text: not for the next tab, which has moved there, and not for 完成 that replaces 编辑.
 */
export function isTapMeant(tap: Tap, thing: unknown, text: string) {
  // Digits are ignored: counters change by themselves, or because of the tap.
  const words = text.replace(/\d/g, '')
  const strayed = last ? Math.hypot(tap.x - last.x, tap.y - last.y) : Number.POSITIVE_INFINITY
  // An ignored tap does not prove that the user has seen the new content.
  const hasChanged = !!last && last.meantAt <= change.time
  // Tapping 返回 repeatedly goes back page by page: the same text on new content is timed from the last tap that counted. Different
  // texts (确定支付 after 提交订单) and the next row's 删除 need a pause first.
  const before = last && (hasChanged && last.words === words ? last.meantAt : last.time)
  const isSecond = before !== undefined && tap.time - before < DOUBLE_TAP && strayed < STEADY
  const isReturning = hasChanged && strayed < RETURNING
  const isUnseen = tap.time < change.end && (isReturning || change.isEverywhere)
  const isMeant = !isUnseen && !(isSecond && (last?.thing !== thing || last?.words !== words))
  last = isMeant ? { ...tap, thing, words, meantAt: tap.time } : { meantAt: Number.NEGATIVE_INFINITY, ...last, ...tap }
  return isMeant
}

/** `isTapMeant` for a touch event of React Native. Presses by screen readers have no position. */
export function isTouchMeant({ nativeEvent, currentTarget }: Partial<GestureResponderEvent> = {}, words = '') {
  const { pageX = Number.NaN, pageY = Number.NaN } = nativeEvent ?? {}
  return isTapMeant({ x: pageX, y: pageY, time: performance.now() }, currentTarget, words)
}
