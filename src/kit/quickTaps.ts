/** Slow fingers take 300 milliseconds between the taps, and a busy phone tells of the second one later. */
export const DOUBLE_TAP = 450
/** What a finger that stays where it is moves by itself. */
const STEADY = 20

type Tap = { x: number; y: number; time: number }
let last: (Tap & { thing?: unknown; words?: string }) | undefined

/**
 * Whether a tap is meant for what it meets. Of two quick ones at one place, the second counts only for what had the first
 * and still says the same: not for the next tab, which has moved there, nor for 完成 in place of 编辑.
 */
export function isTapMeant(tap: Tap, thing: unknown, text = '') {
  // Numbers go on by themselves, or by the tap.
  const words = text.replace(/\d/g, '')
  const isSecond = last && tap.time - last.time < DOUBLE_TAP && Math.hypot(tap.x - last.x, tap.y - last.y) < STEADY
  const isMeant = !isSecond || (last?.thing === thing && last?.words === words)
  last = isMeant ? { ...tap, thing, words } : { ...last, ...tap }
  return isMeant
}
