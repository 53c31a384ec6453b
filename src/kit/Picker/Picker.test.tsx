import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { List } from '@/kit/List/List'
import { Portal } from '@/kit/layers/Portal'
import { DatePicker } from './DatePicker'
import { Picker } from './Picker'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const turn = (wheel: number, row: number) => {
  const view = screen.getAllByTestId('wheel')[wheel]
  fireEvent.scroll(view!, { nativeEvent: { contentOffset: { x: 0, y: row * 44 } } })
}
const standing = () => screen.getAllByRole('adjustable').map(wheel => wheel.props['aria-valuetext'])
const press = (text: string) => {
  fireEvent.press(screen.getByText(text))
  act(() => jest.advanceTimersByTime(600))
}

test('cancelling discards the turned wheels', () => {
  const onConfirm = jest.fn()
  render(
    <Portal.Host>
      <Picker data={['男', '女', '保密']} onConfirm={onConfirm} placeholder="请选择">
        <List.Item>性别</List.Item>
      </Picker>
    </Portal.Host>,
  )
  press('性别')
  turn(0, 2)
  expect(standing()).toEqual(['保密'])
  press('取消')
  expect(screen.getByText('请选择')).toBeTruthy()

  press('性别')
  press('确定')
  expect(onConfirm).toHaveBeenLastCalledWith(['男'], expect.any(Function))

  press('性别')
  turn(0, 1)
  press('确定')
  expect(onConfirm).toHaveBeenLastCalledWith(['女'], expect.any(Function))
  expect(screen.getByText('女')).toBeTruthy()
  expect(screen.queryByTestId('wheel')).toBeNull()
})

test('the day is limited to the length of the month', () => {
  const [onChange, onConfirm] = [jest.fn(), jest.fn()]
  render(
    <Portal.Host>
      <DatePicker mode="date" format="YYYY-MM-DD" value={new Date(2024, 0, 31)} {...{ onChange, onConfirm }}>
        <List.Item>生日</List.Item>
      </DatePicker>
    </Portal.Host>,
  )
  press('生日')
  turn(1, 1)
  expect(standing()).toEqual(['2024年', '2月', '29日'])
  expect(onChange).toHaveBeenLastCalledWith(new Date(2024, 1, 29))
  press('确定')
  expect(onConfirm).toHaveBeenCalledWith(new Date(2024, 1, 29), expect.any(Function))
  expect(screen.getByText('2024-02-29')).toBeTruthy()
})

test('a date outside the range stays shown until another is confirmed', () => {
  render(
    <Portal.Host>
      <DatePicker mode="date" format="YYYY-MM-DD" value={new Date(2020, 0, 1)} minDate={new Date(2024, 5, 15)}>
        <List.Item>有效期</List.Item>
      </DatePicker>
    </Portal.Host>,
  )
  expect(screen.getByText('2020-01-01')).toBeTruthy()
  press('有效期')
  expect(standing()).toEqual(['2024年', '6月', '15日'])
})
