import { startTransition, useEffect, useState } from 'react'
import { afterDrawing } from '@/platform/afterDrawing'

/**
 * Of rows that a page draws without a list of its own: those that fill a screen, and some more each time these can be seen. An
 * order may have hundreds.
 */
export function useFirstRows<Row>(rows: readonly Row[]) {
  const [count, setCount] = useState(ROWS_AT_ONCE)
  const isWhole = rows.length <= count
  useEffect(
    () => (isWhole ? undefined : afterDrawing(() => startTransition(() => setCount(count + ROWS_AT_ONCE)))),
    [isWhole, count],
  )
  return isWhole ? rows : rows.slice(0, count)
}

const ROWS_AT_ONCE = 10
