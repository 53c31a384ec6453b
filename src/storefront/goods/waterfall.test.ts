import { dealOut } from './WaterfallList'

test.each([
  [
    'no heights are known',
    [],
    [
      [0, 2],
      [1, 3],
    ],
  ],
  ['the first tile is high', [500], [[0], [1, 2, 3]]],
])('adds tiles to the shorter column if %s', (_, heights: number[], columns) => {
  const dealt = dealOut([0, 1, 2, 3], row => heights[row])
  expect(dealt.map(column => column.map(({ row }) => row))).toEqual(columns)
})
