import { fireEvent, render, screen } from '@testing-library/react-native'
import { QuantityStepper } from './QuantityStepper'

test('only settled quantities are reported, each once', () => {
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
  fireEvent.press(screen.getByLabelText('增加'))
  fireEvent.press(screen.getByLabelText('减少'))
  expect(onChange.mock.calls).toEqual([[10], [20], [15]])
})

test('a quantity beyond the limit shows as the limit and is not reported', () => {
  const onChange = jest.fn()
  render(<QuantityStepper value={30} step={5} max={23} onChange={onChange} />)
  expect(screen.getByLabelText('数量').props.value).toBe('20')
  expect(onChange).not.toHaveBeenCalled()
})
