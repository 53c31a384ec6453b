/** The number of columns of each layout, and the height of a row including its gap. */
const rows: Record<string, [columns: number, height: number]> = {
  twoInLine: [2, 245],
  threeInLine: [3, 182],
  itemDetail: [1, 120],
  horizontalScroll: [Number.POSITIVE_INFINITY, 174],
  hybridLine: [1.5, 255],
}

/** The expected height of a goods widget, reserved until its code has loaded. */
export function expectedHeight({ idsStr = '', itemListType = '' }: { idsStr?: string; itemListType?: string }) {
  const count = idsStr.split(',').filter(Boolean).length
  const [columns, height] = rows[itemListType] ?? [1, 264]
  return count && Math.max(1, Math.ceil(count / columns)) * height
}
