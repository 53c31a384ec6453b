import { formatterNumer } from '@/vocabulary/formatPrice'

type Bounds = { lower: number; upper: number }

/** The smallest and the largest multiple of the step within the limits. No limit from below, or 0, counts as 1. */
export function boundsOf(step: number, min: number, max: number): Bounds {
  if (!step) return { lower: min || 1, upper: max }
  return { lower: up(min || 1, step), upper: down(max, step) }
}

/** The next multiple of the step, or the one before where the next is too much. */
export function settle(quantity: number, step: number, { lower, upper }: Bounds) {
  if (!step || Number.isInteger(formatterNumer(quantity / step))) return quantity
  const next = up(quantity, step)
  return upper && next > upper ? Math.max(down(quantity, step), lower) : next
}

// Rounded to six decimals all along, so that steps of 0.1 do not drift.
const up = (quantity: number, step: number) => formatterNumer(Math.ceil(formatterNumer(quantity / step)) * step)
const down = (quantity: number, step: number) => formatterNumer(Math.floor(formatterNumer(quantity / step)) * step)
