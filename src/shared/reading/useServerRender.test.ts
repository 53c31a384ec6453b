import { act, renderHook } from '@testing-library/react-native'
import { initCommonData, refresh } from '@/core/commonData'
import { commonDataItems } from '@/core/commonDataItems'
import { RequestError } from '@/core/request'
import { useServerRender } from './useServerRender'

/** A server that keeps a number and answers when it is told to. */
function server() {
  let stored = 1
  const waiting: { answer: () => void; fail: (isDone: boolean) => void }[] = []
  const ask = (next: () => number) =>
    new Promise<{ count: number }>((resolve, reject) => {
      const keep = () => {
        stored = next()
      }
      waiting.push({
        answer: () => {
          keep()
          resolve({ count: stored })
        },
        fail: isDone => {
          if (isDone) keep()
          reject(new RequestError('request.timeout', '请求超时'))
        },
      })
    })
  return {
    waiting,
    load: jest.fn(() => ask(() => stored)),
    set: (count: number) => jest.fn(() => ask(() => count)),
    next: (how: (request: (typeof waiting)[number]) => void) =>
      act(async () => {
        const request = waiting.shift()
        if (!request) throw new Error('Nothing was asked.')
        how(request)
      }),
  }
}

test('changes go out one after the other, and a waiting one gives way to a newer one', async () => {
  const { load, set, next, waiting } = server()
  const { result } = renderHook(() => useServerRender({ load, isStored: true }))
  await next(request => request.answer())
  const sends = [set(2), set(3), set(4)]
  const outcomes: boolean[] = []
  act(() => {
    for (const send of sends) void result.current.change(send, 'quantity').then(worked => outcomes.push(worked))
  })
  expect(waiting).toHaveLength(1)
  await next(request => request.answer())
  expect(result.current).toMatchObject({ state: { count: 2 }, busy: true })
  await next(request => request.answer())
  expect(result.current).toMatchObject({ state: { count: 4 }, busy: false })
  expect(sends[1]).not.toHaveBeenCalled()
  expect(outcomes).toEqual([true, true, true])
})

test('after a change whose answer was lost, the page shows what the server holds', async () => {
  const { load, set, next } = server()
  const { result } = renderHook(() => useServerRender({ load, isStored: true }))
  await next(request => request.answer())
  let worked: Promise<boolean> | undefined
  act(() => {
    worked = result.current.change(set(5))
  })
  await next(request => request.fail(true))
  await next(request => request.answer())
  expect(await worked).toBe(false)
  expect(result.current).toMatchObject({ state: { count: 5 }, busy: false, failed: false })
})

test('nobody goes on with a state that he has not seen, or that the server cannot confirm', async () => {
  const { load, set, next } = server()
  const { result } = renderHook(() => useServerRender({ load, isStored: true }))
  await next(request => request.answer())
  const settled = () => act(async () => ({ held: result.current.settled() }))

  act(() => void result.current.change(set(5)))
  const first = await settled()
  await next(request => request.fail(false))
  await next(request => request.fail(false))
  expect(await first.held).toBeUndefined()

  const second = await settled()
  await next(request => request.answer())
  expect(await second.held).toEqual({ count: 1 })
})

test('what one user has read is not shown to the next', async () => {
  initCommonData(commonDataItems)
  await refresh('user', { id: 1 })
  const { load, next } = server()
  const { result } = renderHook(() => useServerRender({ load }))
  await next(request => request.answer())
  expect(result.current.state).toEqual({ count: 1 })
  await act(() => refresh('user', { id: 2 }))
  expect(result.current.state).toBeUndefined()
})
