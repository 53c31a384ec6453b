import type { Id } from '@/core/pages'
import { type HandedRows, useHandedRow } from '@/shared/reading/handedRow'
import { useRecord } from '@/shared/reading/useRecord'

/** The rule that one of its lines is shown of. Its own page has handed it over; opened by its address, a line reads it again. */
export function useRule<Page extends keyof HandedRows>(
  page: Page,
  id: Id | undefined,
  getData: (id: Id) => Promise<HandedRows[Page] | undefined>,
) {
  const handed = useHandedRow(page, id)
  const read = useRecord({ getData, args: id ?? '', enabled: !!id && !handed })
  return { ...read, data: handed ?? read.data }
}
