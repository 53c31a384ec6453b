import { useDrawn } from '@/kit/useDrawn'

/**
 * Of rows that a page draws without a list of its own: those that fill a screen, and all of them once these can be seen. An
 * order may have hundreds.
 */
export function useFirstRows<Row>(rows: readonly Row[]) {
  const isWhole = useDrawn(rows.length <= FIRST_ROWS)
  return isWhole ? rows : rows.slice(0, FIRST_ROWS)
}

const FIRST_ROWS = 10
