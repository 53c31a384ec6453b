import { act } from 'react'
import { createRoot } from 'react-dom/client'
import { Stepper } from './Stepper'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

test('a quantity follows its parent, even if the field was left unchanged before', async () => {
  const box = document.body.appendChild(document.createElement('div'))
  const root = createRoot(box)
  await act(async () => root.render(<Stepper value={24} />))
  const field = box.querySelector('input')
  await act(async () => field?.focus())
  await act(async () => field?.blur())
  await act(async () => root.render(<Stepper value={31} />))
  expect(field?.value).toBe('31')
})
