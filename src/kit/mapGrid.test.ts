import { place, tilesAround, toPixels, toPoint } from './mapGrid'

const beijing = { longitude: 116.3974, latitude: 39.9087 }

test('a point can be projected to its tile and back', () => {
  const { x, y } = toPixels(beijing, 15)
  expect([x, y].map(pixels => Math.floor(pixels / 256))).toEqual([26978, 12416])
  const back = toPoint({ x, y }, 15)
  expect(back.longitude).toBeCloseTo(beijing.longitude, 9)
  expect(back.latitude).toBeCloseTo(beijing.latitude, 9)
})

test.each([15, 15.4, 14.7])('tiles fill the whole window at zoom %d, with the centre in its middle', zoom => {
  const [view, size] = [
    { center: beijing, zoom },
    { width: 390, height: 340 },
  ]
  const tiles = tilesAround(view, size)
  expect(Math.min(...tiles.map(({ box }) => box.left))).toBeLessThanOrEqual(0)
  expect(Math.min(...tiles.map(({ box }) => box.top))).toBeLessThanOrEqual(0)
  expect(Math.max(...tiles.map(({ box }) => box.left + box.width))).toBeGreaterThanOrEqual(size.width)
  expect(Math.max(...tiles.map(({ box }) => box.top + box.height))).toBeGreaterThanOrEqual(size.height)
  expect(place(beijing, view, size)).toEqual({ left: 195, top: 170 })
})
