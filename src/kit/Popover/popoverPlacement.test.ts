import { fittingPlacement, type Placement, placeBox } from './popoverPlacement'

const window = { width: 390, height: 844 }
const box = { width: 120, height: 100 }
const anchor = (x: number, y: number) => ({ x, y, width: 20, height: 20 })

test.each<[Placement, number, number, Placement]>([
  ['top', 200, 20, 'bottom'],
  ['top-left', 200, 20, 'bottom-left'],
  ['bottom', 200, 800, 'top'],
  ['bottom-right', 200, 400, 'bottom-right'],
  ['right', 370, 400, 'left'],
  ['left', 10, 400, 'right'],
])('%s of an anchor at %i, %i opens %s', (wanted, x, y, placement) => {
  expect(fittingPlacement(wanted, anchor(x, y), box, window)).toBe(placement)
})

test('the box keeps the wanted placement if neither side has enough room', () => {
  expect(fittingPlacement('bottom', anchor(200, 50), box, { width: 390, height: 120 })).toBe('bottom')
})

test('a box at the edge stays inside the window, with its arrow on the anchor', () => {
  expect(placeBox('top-left', anchor(340, 400), box, window)).toEqual({ left: 262, top: 288, arrow: { left: 84, bottom: -4 } })
})
