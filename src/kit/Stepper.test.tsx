import { fireEvent, render, screen } from '@testing-library/react-native'
import { Stepper } from './Stepper'

const field = () => screen.getByLabelText('数量')
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

test.each([
  // [props, what is done, what shows, what is reported]
  [{ defaultValue: 0, min: 1 }, [], '1', []],
  [{ value: 150 }, [], '100', []],
  [{ value: 0.2, step: 0.1 }, ['增加'], '0.3', [0.3]],
  [{ value: 9.5, max: 10 }, ['增加'], '9.5', []],
  [{ value: 1, min: 1 }, ['已是最少'], '1', []],
  [{ value: 3, disabled: true }, ['增加', '减少'], '3', []],
  [{ value: 3, addValue: (value: number) => value * 2 }, ['增加'], '6', [6]],
])('buttons: %j, %j shows %s', (props, presses, shown, reported) => {
  const onChange = jest.fn()
  render(<Stepper {...props} onChange={onChange} />)
  for (const name of presses) press(name)
  expect(field()).toHaveProp('value', shown)
  expect(onChange.mock.calls.map(([value]) => value)).toEqual(reported)
})

test.each([
  // [props, typed, shown while typing, shown once left, everything reported]
  [{}, '12a', '12', '12', ['12', 12]],
  [{}, '１。5', '1.5', '1.5', ['1.5']],
  [{ min: -9 }, '--3', '-3', '-3', ['-3', -3]],
  [{}, '', '', '0', ['', 0]],
  [{ min: 1 }, '', '', '1', [1]],
  [{}, '200', '200', '100', [100]],
  [{}, '3.14159', '3.14159', '3.14', ['3.14159', '3.14']],
  [{ min: -9 }, '-1.239', '-1.239', '-1.23', ['-1.239', '-1.23']],
  [{ decimalPlaces: 0 }, '3.9', '3.9', '3', ['3.9', '3']],
  [{ min: 2 }, '-', '-', '2', [2]],
])('typing: %j, %s', (props, typed, shown, left, reported) => {
  const onChange = jest.fn()
  render(<Stepper defaultValue={5} {...props} onChange={onChange} />)
  fireEvent.changeText(field(), typed)
  expect(field()).toHaveProp('value', shown)
  fireEvent(field(), 'blur')
  expect(field()).toHaveProp('value', left)
  expect(onChange.mock.calls.map(([value]) => value)).toEqual(reported)
})

test('leaving the field without typing reports nothing, and a new value replaces the typed text', () => {
  const onChange = jest.fn()
  const { rerender } = render(<Stepper value={5} onChange={onChange} />)
  fireEvent(field(), 'blur')
  expect(onChange).not.toHaveBeenCalled()
  fireEvent.changeText(field(), '7')
  rerender(<Stepper value={6} onChange={onChange} />)
  expect(field()).toHaveProp('value', '6')
  expect(onChange).toHaveBeenLastCalledWith('7', { reduceButtonDisabled: false, addButtonDisabled: false })
})
