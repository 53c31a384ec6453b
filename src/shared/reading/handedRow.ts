import { useEffect, useState } from 'react'
import { commonData, refresh } from '@/core/commonData'
import type { Id } from '@/core/pages'

/** What a list hands to the page that a row of it opens, by page. The page that draws it says its type here. */
// biome-ignore lint/suspicious/noEmptyInterface: pages add to it.
export interface HandedRows {}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    handedRows: { [Page in keyof HandedRows]?: { id: string; row: HandedRows[Page] } }
  }
}

/**
 * What the row knows stands on the page at once, until the record itself has come:
 *
 *     handRow('OrderDetail', order.code, order) // in the list, before it opens the page
 *     const row = useHandedRow('OrderDetail', code) // on the page; nothing when it was opened otherwise
 */
export function handRow<Page extends keyof HandedRows>(page: Page, id: Id | undefined, row: HandedRows[Page]) {
  void refresh('handedRows', { ...commonData().handedRows, [page]: { id: String(id), row } })
}

export function useHandedRow<Page extends keyof HandedRows>(page: Page, id?: Id): HandedRows[Page] | undefined {
  const [handed] = useState(() => commonData().handedRows?.[page])
  // For this page only: by the time of the next one it may be out of date.
  useEffect(() => void refresh('handedRows', { ...commonData().handedRows, [page]: undefined }), [page])
  return handed?.id === String(id) ? handed?.row : undefined
}
