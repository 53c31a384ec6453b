import { func, type Paged, rowsOf } from '@/core/operations'
import type { DistrictEntry } from '@/vocabulary/addresses'

type ServiceRow = { id: number; districtCode: string; districtName: string; districtAlias?: string }
/** A district in a list. `letter` is only set on the first district with that initial. */
export type DistrictRow = Required<DistrictEntry> & { letter: string }

/** Loads the districts of a level (1 to 4) below a parent, sorted by Pinyin. */
export async function getDistricts(level: number, parentId?: DistrictEntry['id']): Promise<DistrictRow[]> {
  const answer = await func<Paged<ServiceRow>>('md2b_PagingDistrictBOBuiltInFunc', {
    queryParams: { page: { no: 1, size: 999 } },
    districtLevel: { value: level },
    ...(level > 1 && { parentDistrict: { id: { value: parentId } } }),
  })
  return sortByPinyin(rowsOf(answer), level)
}

/** Groups districts by their Pinyin initial and keeps the service's order within a group. Districts without Pinyin come last. */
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
