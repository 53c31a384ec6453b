import { fireEvent, render, screen } from '@testing-library/react-native'
import { InputItem } from './InputItem'

const shown = () => screen.getByLabelText('数量').props.value

test('the displayed text follows the typing and every change of the value', () => {
  const draw = (value?: string | number) => <InputItem value={value}>数量</InputItem>
  const { rerender } = render(draw(5))
  expect(shown()).toBe('5')
  fireEvent.changeText(screen.getByLabelText('数量'), '12')
  expect(shown()).toBe('12')
  rerender(draw('7'))
  expect(shown()).toBe('7')
  rerender(draw())
  expect(shown()).toBe('')
})

test('the clear button is only shown next to text that is being edited', () => {
  const calls: string[] = []
  render(
    <InputItem clear defaultValue="abc" onClear={() => calls.push('clear')} onChange={text => calls.push(`change ${text}`)}>
      数量
    </InputItem>,
  )
  expect(screen.queryByLabelText('清除')).toBeNull()
  fireEvent(screen.getByLabelText('数量'), 'focus')
  fireEvent.press(screen.getByLabelText('清除'))
  expect(calls).toEqual(['clear', 'change '])
  expect(shown()).toBe('')
  expect(screen.queryByLabelText('清除')).toBeNull()
})

test('a text area counts its characters and cannot be edited while disabled', () => {
  render(
    <InputItem inline={false} rows={3} count={200} value="四个字吧" disabled>
      数量
    </InputItem>,
  )
  expect(screen.getByText('4/200')).toBeTruthy()
  expect(screen.getByLabelText('数量').props).toMatchObject({ editable: false, maxLength: 200, multiline: true })
})
