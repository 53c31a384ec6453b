import { dealOut } from './WaterfallList'

test.each([
  [
    'nothing is known yet',
    [],
    [
      [0, 2],
      [1, 3],
    ],
  ],
  ['the first tile is high', [500], [[0], [1, 2, 3]]],
])('tiles go under the shorter column when %s', (_, heights: number[], columns) => {
  const dealt = dealOut([0, 1, 2, 3], row => heights[row])
  expect(dealt.map(column => column.map(({ row }) => row))).toEqual(columns)
})
