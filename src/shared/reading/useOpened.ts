import { useEffect, useState } from 'react'
import { type CommonDataEntries, commonData, type EntryName, forget } from '@/core/commonData'

/**
 * What a list already held of the record that this page is about. The list leaves it in a slot of the common data before it
 * opens the page, which shows it at once and reads it anew:
 *
 *     void refresh('openedBill', bill)
 *     const bill = useRecord({ getData: getBill, args: id, first: useOpened('openedBill', opened => opened.id === id) })
 */
export function useOpened<Name extends EntryName>(slot: Name, isIt: (record: CommonDataEntries[Name]) => boolean) {
  const [record] = useState(() => {
    const left = commonData()[slot]
    return left !== undefined && isIt(left) ? left : undefined
  })
  // For this page only: by the time of the next one it may be out of date.
  useEffect(() => forget([slot]), [slot])
  return record
}
