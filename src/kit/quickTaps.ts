import type { GestureResponderEvent } from 'react-native'

/** Slow fingers take 300 milliseconds between the taps, and a busy phone tells of the second one later. */
export const DOUBLE_TAP = 450
/** How far a finger strays that stays where it is, and one that comes back to where it was. */
const STEADY = 20
const RETURNING = 40

type Tap = { x: number; y: number; time: number }
/** What `thing`, `words` and `meantAt` tell is of the last one that counted. */
let last: (Tap & { thing?: unknown; words?: string; meantAt: number }) | undefined
let change = { time: Number.NEGATIVE_INFINITY, isEverywhere: false, end: Number.NEGATIVE_INFINITY }

/**
 * Something else stands under the finger from now on: a page, a sheet, a page's foot that has come with the mall's answer.
 * Whoever taps where he has tapped before does not mean it, until he can have seen it.
 * `isEverywhere`: no tap is meant, as the one before may not be known. `lasts`: longer for what has to be read, as it costs money.
 */
export function noteChange({ isEverywhere = false, lasts = DOUBLE_TAP } = {}) {
  const time = performance.now()
  change = { time, isEverywhere, end: Math.max(change.end, time + lasts) }
}

export const hasChangedSince = (time: number) => time < change.time

/**
 * Whether a tap is meant for what it meets. Of two quick ones at one place, the second counts only for what had the first
 * and still says the same: not for the next tab, which has moved there, nor for 完成 in place of 编辑.
 */
export function isTapMeant(tap: Tap, thing: unknown, text: string) {
  // Numbers go on by themselves, or by the tap.
  const words = text.replace(/\d/g, '')
  const strayed = last ? Math.hypot(tap.x - last.x, tap.y - last.y) : Number.POSITIVE_INFINITY
  // A tap that counted for nothing has shown nobody what is there now.
  const hasChanged = !!last && last.meantAt <= change.time
  // 返回 on one page after the other is meant by who goes on tapping; 确定支付 after 提交订单 is not, nor 删除 of the next row.
  const before = last && (hasChanged && last.words === words ? last.meantAt : last.time)
  const isSecond = before !== undefined && tap.time - before < DOUBLE_TAP && strayed < STEADY
  const isReturning = hasChanged && strayed < RETURNING
  const isUnseen = tap.time < change.end && (isReturning || change.isEverywhere)
  const isMeant = !isUnseen && !(isSecond && (last?.thing !== thing || last?.words !== words))
  last = isMeant ? { ...tap, thing, words, meantAt: tap.time } : { meantAt: Number.NEGATIVE_INFINITY, ...last, ...tap }
  return isMeant
}

/** The same of a touch, as phones tell of it. Screen readers press without a place. */
export function isTouchMeant({ nativeEvent, currentTarget }: Partial<GestureResponderEvent> = {}, words = '') {
  const { pageX = Number.NaN, pageY = Number.NaN } = nativeEvent ?? {}
  return isTapMeant({ x: pageX, y: pageY, time: performance.now() }, currentTarget, words)
}
