import { isWeb } from '@/platform/flags'

/** The row that has slid open last: it closes when another opens, or what lies beside it is touched. */
let open: { row?: unknown; slideBack: () => void } | undefined
let touched: unknown

export function setOpenRow(next?: typeof open) {
  if (open && open.row !== next?.row) open.slideBack()
  open = next
}

/** For the box of a row, and without one for the box of the whole client: a touch is told from the inside out. */
export function tellTouch(row?: unknown): object {
  const tell = () => {
    if (!row && touched !== open?.row) setOpenRow()
    touched = row
  }
  return isWeb ? { onPointerDown: tell } : { onTouchStart: tell }
}
