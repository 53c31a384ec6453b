import { fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { Checkbox } from './Checkbox'
import { Radio } from './Radio/Radio'

test('a checkbox manages its own state, unless it is controlled', () => {
  const onChange = jest.fn()
  const { rerender } = render(<Checkbox onChange={onChange}>同意</Checkbox>)
  const box = screen.getByRole('checkbox', { name: '同意' })
  fireEvent.press(box, 'press')
  expect(box).toBeChecked()
  expect(onChange).toHaveBeenLastCalledWith(true, 'press')

  rerender(
    <Checkbox checked={false} readonly onChange={onChange}>
      同意
    </Checkbox>,
  )
  fireEvent.press(box)
  expect(box).not.toBeChecked()
  expect(onChange).toHaveBeenCalledTimes(2)

  rerender(
    <Checkbox checked={false} disabled onChange={onChange}>
      同意
    </Checkbox>,
  )
  fireEvent.press(box)
  expect(onChange).toHaveBeenCalledTimes(2)
})

test('a group selects one radio, reports every press, and ignores a disabled radio', () => {
  const onChange = jest.fn()
  render(
    <Radio.Group
      defaultValue={0}
      onChange={onChange}
      options={[
        { label: '自提', value: 0 },
        { label: '送货', value: 1 },
        { label: '快递', value: 2, disabled: true },
      ]}
    />,
  )
  const radio = (name: string) => screen.getByRole('radio', { name })
  expect(radio('自提')).toBeChecked()
  for (const name of ['送货', '送货', '快递', '自提']) fireEvent.press(radio(name))
  expect(onChange.mock.calls).toEqual([[1], [1], [0]])
  expect(radio('自提')).toBeChecked()
  expect(radio('送货')).not.toBeChecked()
})

test('a group controls all radios inside it, at any depth', () => {
  const onChange = jest.fn()
  render(
    <Radio.Group value="b" onChange={onChange}>
      {['a', 'b'].map(value => (
        <Radio.RadioItem key={value} value={value} position="left">
          {value}
        </Radio.RadioItem>
      ))}
      <View>
        <Radio>无值</Radio>
      </View>
    </Radio.Group>,
  )
  expect(screen.getByRole('radio', { name: 'b' })).toBeChecked()
  fireEvent.press(screen.getByText('a'))
  expect(screen.getByRole('radio', { name: 'a' })).toBeChecked()
  fireEvent.press(screen.getByText('无值'))
  expect(onChange).toHaveBeenLastCalledWith('无值')
})
