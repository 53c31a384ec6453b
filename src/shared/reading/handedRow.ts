import { useEffect, useState } from 'react'
import { commonData, refresh } from '@/core/commonData'
import type { Id } from '@/core/pages'

/** Records that a list passes to the page it opens. Each page declares its type here. */
// biome-ignore lint/suspicious/noEmptyInterface: pages add to it.
export interface HandedRows {}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    handedRows: { [Page in keyof HandedRows]?: { id: string; row: HandedRows[Page] } }
  }
}

/**
 * Lets a page show the data of the tapped row until its record has loaded:
 *
 *     handRow('OrderDetail', order.code, order) // in the list, before it opens the page
 *     const row = useHandedRow('OrderDetail', code) // on the page; undefined if it was opened by other means
 */
export function handRow<Page extends keyof HandedRows>(page: Page, id: Id | undefined, row: HandedRows[Page]) {
  void refresh('handedRows', { ...commonData().handedRows, [page]: { id: String(id), row } })
}

export function useHandedRow<Page extends keyof HandedRows>(page: Page, id?: Id): HandedRows[Page] | undefined {
  const [handed] = useState(() => commonData().handedRows?.[page])
  // Used only once, because the data may be outdated when the next page opens.
  useEffect(() => void refresh('handedRows', { ...commonData().handedRows, [page]: undefined }), [page])
  return handed?.id === String(id) ? handed?.row : undefined
}
