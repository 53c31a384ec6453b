import { drawBars, drawSquares } from './codes'

test('a QR code has free room around its finder pattern, which is seven modules wide', () => {
  const { modules, path } = drawSquares('PICKUP-1024')
  expect(modules).toBe(25)
  expect(path).toMatch(/^M2 2h7v1h-7z/)
})

test('a barcode has the bars of its text; a text without bars draws nothing', () => {
  // Start, two characters, check and stop: 11 modules each, and the stop has two more.
  expect(drawBars('AB', 'CODE128')).toMatchObject({ modules: 57, path: expect.stringMatching(/^M0 0h2v1h-2zM3 0h1v1h-1z/) })
  expect(drawBars('建材', 'CODE128').path).toBe('')
})
