import { startTransition, useEffect, useState } from 'react'
import { afterPaint } from '@/platform/afterPaint'

/**
 * Returns enough rows to fill a screen, then adds more after each render. For long lists that are not virtualized: an order
 * may have hundreds of lines.
 */
export function useGrowingRows<Row>(rows: readonly Row[]) {
  const [count, setCount] = useState(ROWS_AT_ONCE)
  const isWhole = rows.length <= count
  useEffect(
    () => (isWhole ? undefined : afterPaint(() => startTransition(() => setCount(count + ROWS_AT_ONCE)))),
    [isWhole, count],
  )
  return isWhole ? rows : rows.slice(0, count)
}

const ROWS_AT_ONCE = 10
