import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Toast } from '@/kit/Toast'
import { QuantityStepper } from './QuantityStepper'

test('reports each valid quantity once', () => {
  const onChange = jest.fn()
  render(<QuantityStepper value={10} step={5} max={23} onChange={onChange} />)
  const field = screen.getByLabelText('数量')
  const type = (text: string) => {
    fireEvent(field, 'focus')
    fireEvent.changeText(field, text)
  }

  type('7')
  expect(onChange).not.toHaveBeenCalled()
  fireEvent(field, 'blur')
  expect(field.props.value).toBe('10')
  type('99')
  fireEvent(field, 'blur')
  fireEvent.press(screen.getByLabelText('已是最多'))
  fireEvent.press(screen.getByLabelText('减少'))
  expect(onChange.mock.calls).toEqual([[10], [20], [15]])
})

test('shows the limit for a greater quantity without reporting it', () => {
  const onChange = jest.fn()
  render(<QuantityStepper value={30} step={5} max={23} onChange={onChange} />)
  expect(screen.getByLabelText('数量').props.value).toBe('20')
  expect(onChange).not.toHaveBeenCalled()
})

test('shows a quantity below the minimum until the user changes it', () => {
  const onChange = jest.fn()
  render(<QuantityStepper value={40} step={50} min={50} max={200} onChange={onChange} />)
  expect(screen.getByLabelText('数量').props.value).toBe('40')
  fireEvent.press(screen.getByLabelText('已是最少'))
  expect(onChange).not.toHaveBeenCalled()
  fireEvent.press(screen.getByLabelText('增加'))
  expect(onChange.mock.calls).toEqual([[50]])
})

test.each([
  ['99', '20', '最多可买20片'],
  ['3', '5', '5片起购'],
  ['7', '10', '数量须为5片的倍数'],
  ['15', '15', undefined],
  ['', '10', undefined],
])('a typed "%s" becomes %s, and a correction is explained', (typed, settled, words) => {
  const told = jest.spyOn(Toast, 'info').mockImplementation(() => () => {})
  told.mockClear()
  render(<QuantityStepper value={10} step={5} max={23} unit="片" />)
  const field = screen.getByLabelText('数量')
  fireEvent.changeText(field, typed)
  fireEvent(field, 'blur')
  expect(field.props.value).toBe(settled)
  expect(told.mock.calls).toEqual(words ? [[words]] : [])
})

test('with `isPrompt` reports typed quantities immediately, within the limits', () => {
  const onChange = jest.fn()
  const Form = () => {
    const [quantity, setQuantity] = useState(10)
    onChange(quantity)
    return <QuantityStepper isPrompt value={quantity} max={23} onChange={setQuantity} />
  }
  render(<Form />)
  const field = screen.getByLabelText('数量')
  for (const text of ['7', '', '70']) fireEvent.changeText(field, text)
  expect(onChange.mock.calls).toEqual([[10], [7], [0], [23]])
  expect(field.props.value).toBe('70')
  fireEvent(field, 'blur')
  expect(field.props.value).toBe('23')
  fireEvent.changeText(field, '')
  fireEvent(field, 'blur')
  expect(field.props.value).toBe('')
  expect(onChange).toHaveBeenLastCalledWith(0)
})

test('reports the typed quantity when it unmounts', () => {
  const onChange = jest.fn()
  const { unmount } = render(<QuantityStepper value={10} step={5} max={23} onChange={onChange} />)
  fireEvent.changeText(screen.getByLabelText('数量'), '15')
  unmount()
  expect(onChange.mock.calls).toEqual([[15]])
})
