import { cartRows, linesOf } from './cartRows'
import type { CartGroupNode } from './service'

const line = (id: number): CartGroupNode => ({ groupTypeDict: 'LINE', cartLine: { id, skuQty: 1 } })
const group = (groupTypeDict: string, ...childGroupList: CartGroupNode[]): CartGroupNode => ({
  groupTypeDict,
  childGroupList,
  shop: { id: 3 },
})

test('groups keep their order, and the last lines are marked', () => {
  const rows = cartRows({
    cartGroup: {
      hitPlatformCampaignList: [{}],
      childGroupList: [
        group('INVALID', line(1), group('SHOP', group('CAMPAIGN', line(2)))),
        group('VALID', group('SHOP', group('CAMPAIGN', line(3), line(4)), line(5)), group('LINE')),
      ],
    },
  })
  expect(rows.map(({ kind }) => kind).join(' ')).toBe(
    'invalidHeader line shop combination line platformCampaigns shop combination line line line',
  )
  expect(linesOf(rows, false).map(({ id }) => id)).toEqual([1, 2])
  expect(linesOf(rows, true).map(({ id }) => id)).toEqual([3, 4, 5])
  const ends = rows.flatMap(row => (row.kind === 'line' ? [[row.isLastInCombination, row.isLastInShop]] : []))
  expect(ends).toEqual([
    [false, false],
    [true, true],
    [false, false],
    [true, false],
    [false, true],
  ])
})

test('campaigns are hidden without valid goods', () => {
  expect(cartRows({ cartGroup: { hitPlatformCampaignList: [{}], childGroupList: [group('VALID')] } })).toEqual([])
})
