/** For each layout, how many goods stand in a row, and how high the row is with the gap below it. */
const rows: Record<string, [columns: number, height: number]> = {
  twoInLine: [2, 245],
  threeInLine: [3, 182],
  itemDetail: [1, 120],
  horizontalScroll: [Number.POSITIVE_INFINITY, 174],
  hybridLine: [1.5, 255],
}

/** How high a widget of goods will be: so much is kept free until its code is there. */
export function goodsRoom({ idsStr = '', itemListType = '' }: { idsStr?: string; itemListType?: string }) {
  const count = idsStr.split(',').filter(Boolean).length
  const [columns, height] = rows[itemListType] ?? [1, 264]
  return count && Math.max(1, Math.ceil(count / columns)) * height
}
