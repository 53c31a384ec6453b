import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Button } from '@/kit/Button'
import { Portal } from '@/kit/layers/Portal'
import { onUploadError } from '@/shared/files/uploads'
import { confirm } from './dialogs'

beforeEach(() => {
  jest.useFakeTimers()
  render(<Portal.Host />)
})
afterEach(() => act(() => jest.runAllTimers()))

test.each([
  ['删除', true],
  ['取消', false],
])('%s answers and closes a confirmation dialog', async (button, answer) => {
  let asked = Promise.resolve<boolean | undefined>(undefined)
  act(() => {
    asked = confirm('确定删除吗？', '删除后不能恢复', { okText: '删除' })
  })
  expect(screen.getByText('删除后不能恢复')).toBeTruthy()
  fireEvent.press(screen.getByText(button))
  await expect(asked).resolves.toBe(answer)
  act(() => jest.runAllTimers())
  expect(screen.queryByText('确定删除吗？')).toBeNull()
})

test('a second tap in the same place does not answer a question that has just appeared', async () => {
  const tap = (name: string) => fireEvent.press(screen.getByText(name), { nativeEvent: { pageX: 180, pageY: 400 } })
  const answer = jest.fn()
  render(
    <Portal.Host>
      <Button onPress={() => void confirm('确定要取消该订单?').then(answer)}>取消订单</Button>
    </Portal.Host>,
  )
  tap('取消订单')
  await act(() => jest.advanceTimersByTimeAsync(700))
  tap('确定')
  await act(() => jest.advanceTimersByTimeAsync(1000))
  expect(answer).not.toHaveBeenCalled()
  tap('确定')
  await act(() => jest.advanceTimersByTimeAsync(0))
  expect(answer).toHaveBeenCalledWith(true)
})

test.each([
  [{ message: 'file type does not match' }, '上传图片类型错误'],
  [{ message: 'file size exceeds limit' }, '图片应小于1M,请重新上传'],
  [{ message: 'file size exceeds limit', limit: 10 }, '图片应小于10M,请重新上传'],
  [{ message: 'request.timeout' }, '上传失败'],
])('the failed upload %j is explained', (error, text) => {
  act(() => onUploadError(error))
  expect(screen.getByText(text)).toBeTruthy()
  fireEvent.press(screen.getByText('确定'))
})

test('an error without a message is only logged', () => {
  const note = jest.spyOn(console, 'debug').mockImplementation()
  act(() => onUploadError({}))
  expect(screen.queryByText('提示')).toBeNull()
  expect(note).toHaveBeenCalled()
})
