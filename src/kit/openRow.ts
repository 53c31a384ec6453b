import { isWeb } from '@/platform/flags'

/** The open row. It closes when another one opens, or when the user touches anything else. */
let openRow: { row?: unknown; slideBack: () => void } | undefined
let touchedRow: unknown

export function setOpenRow(next?: typeof openRow) {
  if (openRow && openRow.row !== next?.row) openRow.slideBack()
  openRow = next
}

/**
 * Touch handler for a row, or for the app's root if `row` is missing. The root closes the open row, unless the touch bubbled up
 * from that row.
 */
export function rowTouchProps(row?: unknown): object {
  const handleTouch = () => {
    if (!row && touchedRow !== openRow?.row) setOpenRow()
    touchedRow = row
  }
  return isWeb ? { onPointerDown: handleTouch } : { onTouchStart: handleTouch }
}
