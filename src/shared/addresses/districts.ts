import { func, type Paged, rowsOf } from '@/core/operations'
import type { DistrictEntry } from '@/vocabulary/addresses'

type ServiceRow = { id: number; districtCode: string; districtName: string; districtAlias?: string }
/** A district in the list of its level. The first one of a letter carries it. */
export type DistrictRow = Required<DistrictEntry> & { letter: string }

/** The districts of a level (1 to 4) below a parent, in the order of their Latin names. */
export async function getDistricts(level: number, parentId?: DistrictEntry['id']): Promise<DistrictRow[]> {
  const answer = await func<Paged<ServiceRow>>('md2b_PagingDistrictBOBuiltInFunc', {
    queryParams: { page: { no: 1, size: 999 } },
    districtLevel: { value: level },
    ...(level > 1 && { parentDistrict: { id: { value: parentId } } }),
  })
  return sortByPinyin(rowsOf(answer), level)
}

/** Grouped by first letter, each group in the service's order; what has no Latin name comes last, without a letter. */
export function sortByPinyin(rows: readonly ServiceRow[], level: number): DistrictRow[] {
  const letterOf = (row: ServiceRow) => row.districtAlias?.match(/^[a-z]/i)?.[0].toUpperCase() ?? ''
  const sorted = [...rows].sort((a, b) => (letterOf(a) || '~').charCodeAt(0) - (letterOf(b) || '~').charCodeAt(0))
  return sorted.map((row, index) => {
    const letter = letterOf(row)
    const before = sorted[index - 1]
    return {
      id: row.id,
      districtCode: row.districtCode,
      districtName: row.districtName,
      districtLevel: level,
      letter: before && letterOf(before) === letter ? '' : letter,
    }
  })
}
