import { dragScroll } from './dragScroll.web'

test('a drag continues from the new offset if something else has scrolled the box', () => {
  const box = document.body.appendChild(document.createElement('div'))
  dragScroll(box)
  const point = (type: string, clientX: number) =>
    box.dispatchEvent(Object.assign(new MouseEvent(type, { clientX, bubbles: true }), { pointerType: 'mouse' }))
  point('pointerdown', 200)
  point('pointermove', 130)
  expect(box.scrollLeft).toBe(70)
  box.scrollLeft = 600
  point('pointermove', 100)
  point('pointermove', 50)
  expect(box.scrollLeft).toBe(750)
})
