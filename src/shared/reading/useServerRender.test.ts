import { act, renderHook } from '@testing-library/react-native'
import { initCommonData, refresh } from '@/core/commonData'
import { commonDataItems } from '@/core/commonDataItems'
import { RequestError } from '@/core/request'
import '@/core/session'
import { useServerRender } from './useServerRender'

/** A mock server that stores a number and responds on demand. */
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
    set: (count: number) => jest.fn((_shown?: { count: number }) => ask(() => count)),
    next: (how: (request: (typeof waiting)[number]) => void) =>
      act(async () => {
        const request = waiting.shift()
        if (!request) throw new Error('Nothing was asked.')
        how(request)
      }),
  }
}

test('changes are sent one after the other, and a newer one replaces a waiting one', async () => {
  const { load, set, next, waiting } = server()
  const { result } = renderHook(() => useServerRender({ load, isStored: true }))
  await next(request => request.answer())
  const sends = [set(2), set(3), set(4)]
  const outcomes: boolean[] = []
  act(() => {
    for (const send of sends) void result.current.change({ send, key: 'quantity' }).then(worked => outcomes.push(worked))
  })
  expect(waiting).toHaveLength(1)
  await next(request => request.answer())
  expect(result.current).toMatchObject({ data: { count: 2 }, loading: true })
  await next(request => request.answer())
  expect(result.current).toMatchObject({ data: { count: 4 }, loading: false })
  expect(sends[1]).not.toHaveBeenCalled()
  expect(outcomes).toEqual([true, true, true])
})

test('refetches the state after a change whose response was lost', async () => {
  const { load, set, next } = server()
  const { result } = renderHook(() => useServerRender({ load, isStored: true }))
  await next(request => request.answer())
  let worked: Promise<boolean> | undefined
  act(() => {
    worked = result.current.change({ send: set(5) })
  })
  await next(request => request.fail(true))
  await next(request => request.answer())
  expect(await worked).toBe(false)
  expect(result.current).toMatchObject({ data: { count: 5 }, loading: false, failed: false })
})

test('an optimistic update is shown at once, sent, and undone if it fails', async () => {
  const { load, set, next } = server()
  const { result } = renderHook(() => useServerRender({ load }))
  await next(request => request.answer())
  const send = set(2)
  act(() => void result.current.change({ send, preview: ({ count }) => ({ count: count + 1 }) }))
  expect(result.current).toMatchObject({ data: { count: 2 }, isAhead: true })
  await act(async () => {})
  expect(send).toHaveBeenCalledWith({ count: 2 })
  await next(request => request.fail(false))
  expect(result.current).toMatchObject({ data: { count: 1 }, isAhead: false })
})

test('a debounced change is sent when the user leaves the page', async () => {
  const { load, set, next, waiting } = server()
  const { result, unmount } = renderHook(() => useServerRender({ load, isStored: true }))
  await next(request => request.answer())
  act(() => void result.current.change({ send: set(2), delay: 60_000 }))
  await act(async () => {})
  expect(waiting).toHaveLength(0)
  unmount()
  await act(async () => {})
  await next(request => request.answer())
})

test('`settled` returns nothing after a failed change, because the user has not seen the result', async () => {
  const { load, set, next } = server()
  const { result } = renderHook(() => useServerRender({ load, isStored: true }))
  await next(request => request.answer())
  const settled = () => act(async () => ({ held: result.current.settled() }))

  act(() => void result.current.change({ send: set(5) }))
  const first = await settled()
  await next(request => request.fail(false))
  await next(request => request.fail(false))
  expect(await first.held).toBeUndefined()

  const second = await settled()
  await next(request => request.answer())
  expect(await second.held).toEqual({ count: 1 })
})

test('`settled` returns nothing if the refetch fails', async () => {
  const { load, next } = server()
  const { result } = renderHook(() => useServerRender({ load }))
  await next(request => request.answer())
  const settled = await act(async () => ({ held: result.current.settled({ maxAge: -1 }) }))
  await next(request => request.fail(false))
  expect(await settled.held).toBeUndefined()
})

test("never shows one user's data to the next", async () => {
  initCommonData(commonDataItems)
  await refresh('user', { id: 1 })
  const { load, next } = server()
  const { result } = renderHook(() => useServerRender({ load }))
  await next(request => request.answer())
  expect(result.current.data).toEqual({ count: 1 })
  await act(() => refresh('user', { id: 2 }))
  expect(result.current.data).toBeUndefined()
})

test("passes on the server's message if loading fails", async () => {
  const load = () => Promise.reject(new RequestError('cart.closed', '购物车维护中', true))
  const { result } = renderHook(() => useServerRender({ load }))
  await act(async () => {})
  expect(result.current).toMatchObject({ failed: true, refusal: '购物车维护中' })
})
