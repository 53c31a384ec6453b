import type { Id } from '@/core/pages'
import { type HandedRows, useHandedRow } from '@/shared/reading/handedRow'
import { useRecord } from '@/shared/reading/useRecord'

/**
 * The rule that a line belongs to. Uses the data passed by the rule's page, or loads it if the line was opened by its address.
 */
export function useRule<Page extends keyof HandedRows>(
  page: Page,
  id: Id | undefined,
  getData: (id: Id) => Promise<HandedRows[Page] | undefined>,
) {
  const handed = useHandedRow(page, id)
  const read = useRecord({ getData, args: id ?? '', enabled: !!id && !handed })
  return { ...read, data: handed ?? read.data }
}
