import { act } from 'react'
import { createRoot } from 'react-dom/client'
import { QuantityStepper } from './QuantityStepper'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

test('typed digits are never appended to a quantity that arrives meanwhile', async () => {
  const box = document.body.appendChild(document.createElement('div'))
  const root = createRoot(box)
  const arrive = (value: number) => act(async () => root.render(<QuantityStepper value={value} max={999} />))
  await arrive(24)
  const field = box.querySelector('input') as HTMLInputElement
  await act(async () => field.focus())
  await arrive(125)
  expect([field.value, field.selectionStart, field.selectionEnd]).toEqual(['125', 0, 3])

  const type = (digit: string, start: number, end: number) =>
    act(async () => {
      field.setRangeText(digit, start, end, 'end')
      field.dispatchEvent(new Event('input', { bubbles: true }))
    })
  await type('5', 0, 3)
  await arrive(126)
  await type('0', 1, 1)
  expect(field.value).toBe('50')
  await act(async () => field.blur())
  await arrive(127)
  expect(field.value).toBe('127')
})
