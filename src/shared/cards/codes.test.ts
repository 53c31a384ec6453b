import { drawBars, drawSquares } from './codes'

test('a QR code has a quiet zone around its finder pattern', () => {
  const { modules, path } = drawSquares('PICKUP-1024')
  expect(modules).toBe(25)
  expect(path).toMatch(/^M2 2h7v1h-7z/)
})

test('draws the bars of a text, and nothing if it cannot be encoded', () => {
  // Start, two characters, checksum and stop have 11 modules each; the stop has two more.
  expect(drawBars('AB', 'CODE128')).toMatchObject({ modules: 57, path: expect.stringMatching(/^M0 0h2v1h-2zM3 0h1v1h-1z/) })
  expect(drawBars('建材', 'CODE128').path).toBe('')
})
