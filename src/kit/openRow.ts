import { isWeb } from '@/platform/flags'

/** The open row. It closes when another one opens, or when the user touches anything else. */
let open: { row?: unknown; slideBack: () => void } | undefined
let touched: unknown

export function setOpenRow(next?: typeof open) {
  if (open && open.row !== next?.row) open.slideBack()
  open = next
}

/**
 * Touch handler for a row, or for the app's root if `row` is missing. The root closes the open row, unless the touch bubbled up
 * from that row.
 */
export function tellTouch(row?: unknown): object {
  const tell = () => {
    if (!row && touched !== open?.row) setOpenRow()
    touched = row
  }
  return isWeb ? { onPointerDown: tell } : { onTouchStart: tell }
}
