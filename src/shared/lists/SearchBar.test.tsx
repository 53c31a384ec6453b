import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { SearchBar } from './SearchBar'

test('follows the `value` prop, and reports clearing with `onClear`', () => {
  const on = { onChange: jest.fn(), onClear: jest.fn(), onSubmit: jest.fn() }
  render(<SearchBar value="瓷砖" placeholder="搜索" {...on} />)
  const field = screen.getByLabelText('搜索')
  fireEvent.changeText(field, '水泥')
  fireEvent(field, 'submitEditing', { nativeEvent: { text: '水泥' } })
  expect(on.onSubmit).toHaveBeenCalledWith('水泥')
  fireEvent.press(screen.getByLabelText('清除'))
  expect(field.props.value).toBe('')
  expect(on.onClear).toHaveBeenCalledTimes(1)
  expect(on.onChange.mock.calls).toEqual([['水泥']])
  screen.rerender(<SearchBar value="板材" placeholder="搜索" {...on} />)
  expect(field.props.value).toBe('板材')
  screen.rerender(<SearchBar value="" placeholder="搜索" {...on} />)
  expect(field.props.value).toBe('')
})

test('the cancel button stays until its press has been handled, although the field loses focus', () => {
  jest.useFakeTimers()
  const onCancel = jest.fn()
  render(<SearchBar placeholder="搜索" showCancelButton onCancel={onCancel} />)
  expect(screen.queryByText('取消')).toBeNull()
  fireEvent(screen.getByLabelText('搜索'), 'focus')
  fireEvent(screen.getByLabelText('搜索'), 'blur')
  fireEvent.press(screen.getByText('取消'))
  expect(onCancel).toHaveBeenCalled()
  act(() => jest.runAllTimers())
  expect(screen.queryByText('取消')).toBeNull()
  jest.useRealTimers()
})
