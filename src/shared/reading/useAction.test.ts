import { act, renderHook } from '@testing-library/react-native'
import { RequestError } from '@/core/request'
import { useAction } from './useAction'

test('ignores further presses until the action has finished or failed', async () => {
  let fail = (_: Error) => {}
  const work = jest.fn(
    (_id: number) =>
      new Promise<void>((_, reject) => {
        fail = reject
      }),
  )
  const { result } = renderHook(() => useAction(work))
  let first: Promise<unknown> | undefined
  act(() => {
    first = result.current.run(1)
    void result.current.run(2)
  })
  expect(result.current.busy).toBe(true)
  expect(work.mock.calls).toEqual([[1]])
  await act(async () => {
    fail(new RequestError('x', '库存不足'))
    await first
  })
  expect(result.current.busy).toBe(false)
})
