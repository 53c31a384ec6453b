import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { act, renderHook } from '@testing-library/react-native'
import { createElement, type PropsWithChildren } from 'react'
import { isDefiniteFailure, RequestError } from '@/core/request'
import { notify } from '@/kit/notify'
import { Toast } from '@/kit/Toast'
import { confirm, errorModal } from '@/shared/dialogs/dialogs'
import { useCommit } from './useCommit'

jest.mock('@/core/session', () => ({
  hasSessionExpired: () => mockHasExpired,
  isSameUser: async () => true,
  lastUserId: () => mockBuyer,
}))
let mockBuyer = 1
let mockHasExpired = false
jest.mock('@/shared/dialogs/dialogs', () => ({ confirm: jest.fn(), errorModal: jest.fn((_title, _remark, read) => read()) }))
// The real `notify` is asynchronous, too, because browsers load it lazily.
jest.mock('@/kit/notify', () => ({ notify: (words: string) => void setTimeout(() => mockToast.info(words)) }))
const mockToast = Toast
const told = jest.spyOn(Toast, 'info').mockImplementation(() => () => {})

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const refused = new RequestError('x', '库存不足', true)
const lost = new RequestError('x', '网络异常')
const late = new RequestError('request.timeout', '请求超时')
const lateBehindGateway = Object.assign(new RequestError('x', '请求响应异常'), { status: 504 })
/** A rejection with status 500: the order may have been placed before the failure. */
const broken = Object.assign(new RequestError('x', '系统繁忙', true), { status: 500 })

const next = (list: (string | undefined | RequestError)[]) => async () => {
  if (!list.length) throw new Error('Nobody should have asked')
  const answer = list.shift()
  if (answer instanceof RequestError) throw answer
  return answer
}

/** Each case: responses to `send`, responses to `find`, the expected results, and the expected notices. */
test.each<[string, (string | RequestError)[], (string | undefined | RequestError)[], (string | undefined)[], string[]]>([
  ['a response completes the order', ['order'], [], ['order'], []],
  ['an explicit rejection counts as failed', [refused, 'order'], [], [undefined, 'order'], []],
  ['looks up the order after a lost response', [lost], ['order'], ['order'], []],
  ['looks it up after a server error, too', [broken], ['order'], ['order'], []],
  ["shows the server's message if there is no order", [broken], [undefined], [undefined], ['系统繁忙']],
  ['looks it up again before another try', [lost], [undefined, undefined, 'order'], [undefined, 'order'], ['下单失败，请重试']],
  [
    'sends it again if there is no order',
    [lost, 'order'],
    [undefined, undefined, undefined],
    [undefined, 'order'],
    ['下单失败，请重试'],
  ],
  [
    'looks it up if the second try is rejected because of the first',
    [lost, refused],
    [undefined, undefined, undefined, 'order'],
    [undefined, 'order'],
    ['下单失败，请重试'],
  ],
])('%s', async (_, answers, held, outcomes, words) => {
  told.mockClear()
  const { result } = renderHook(() => useCommit({ name: '下单', send: next([...answers]), find: next([...held]) }))
  const got: (string | undefined)[] = []
  for (const _ of outcomes) {
    void result.current('draft').then(
      done => got.push(done),
      () => got.push(undefined),
    )
    await act(() => jest.advanceTimersByTimeAsync(11_000))
  }
  expect(got).toEqual(outcomes)
  expect(told.mock.calls.map(([message]) => message)).toEqual(words)
})

/** The request client also notifies the user of a failed lookup. */
const ask = async () => {
  notify(lost.message)
  throw lost
}

test.each([
  ['the lookup fails', ask, ['网络异常', '暂时无法确认是否已下单，请稍后重试，或查看“我的订单”', ...Array(3).fill('网络异常')]],
  ['there is no lookup', undefined, ['暂时无法确认是否已下单，请查看“我的订单”']],
])('while %s, only the user can decide to send it again', async (_, find, words) => {
  told.mockClear()
  jest.mocked(confirm).mockReset().mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  const { result } = renderHook(() => useCommit({ name: '下单', send: next([lost, 'order', 'another']), find }))
  const got: unknown[] = []
  for (let press = 0; press < 4; press++) {
    void result.current('draft').then(
      done => got.push(done),
      error => got.push(isDefiniteFailure(error)),
    )
    await act(() => jest.advanceTimersByTimeAsync(11_000))
  }
  expect(got).toEqual([false, false, 'order', 'another'])
  expect(told.mock.calls.map(([message]) => message)).toEqual(words)
  expect(confirm).toHaveBeenCalledTimes(2)
})

test.each([2000, 8000])('finds an order that the backend needed %i ms for after the connection broke', async time => {
  let order: string | undefined
  setTimeout(() => {
    order = 'order'
  }, time)
  const { result } = renderHook(() => useCommit({ name: '下单', send: next([lost]), find: async () => order }))
  const done = jest.fn()
  void result.current('draft').then(done, done)
  await act(() => jest.advanceTimersByTimeAsync(11_000))
  expect(done).toHaveBeenCalledWith('order')
})

test('does not ask on another page whether to send it again', async () => {
  jest.mocked(confirm).mockReset()
  let isFocused = true
  const page = { isFocused: () => isFocused } as NavigationProp<ParamListBase>
  const wrapper = ({ children }: PropsWithChildren) => createElement(NavigationContext, { value: page }, children)
  const { result } = renderHook(() => useCommit({ name: '下单', send: next([lost]), find: ask }), { wrapper })
  for (let press = 0; press < 2; press++) {
    void result.current('draft').catch(() => {})
    await act(() => jest.advanceTimersByTimeAsync(11_000))
    isFocused = false
  }
  expect(confirm).not.toHaveBeenCalled()
})

test('looks up the order once more after the user has confirmed another try', async () => {
  jest.mocked(confirm).mockReset().mockResolvedValueOnce(true)
  const send = jest.fn(next([lost, 'another']))
  const { result } = renderHook(() => useCommit({ name: '下单', send, find: next([lost, lost, 'order']) }))
  const done = jest.fn()
  for (let press = 0; press < 2; press++) {
    void result.current('draft').then(done, () => {})
    await act(() => jest.advanceTimersByTimeAsync(11_000))
  }
  expect(done.mock.calls).toEqual([['order']])
  expect(send).toHaveBeenCalledTimes(1)
})

test.each([late, lateBehindGateway])('an order that is missing right after a timeout may still be placed', async timeout => {
  told.mockClear()
  jest.mocked(confirm).mockReset().mockResolvedValueOnce(false)
  const { result } = renderHook(() =>
    useCommit({ name: '下单', send: next([timeout]), find: next([undefined, undefined, 'order']) }),
  )
  const got: unknown[] = []
  for (let press = 0; press < 3; press++) {
    void result.current('draft').then(
      done => got.push(done),
      error => got.push(isDefiniteFailure(error)),
    )
    await act(() => jest.advanceTimersByTimeAsync(11_000))
  }
  expect(got).toEqual([false, false, 'order'])
})

test('tells the user that changes made after a lost response are not included', async () => {
  const { result } = renderHook(() => useCommit({ name: '下单', send: next([lost]), find: next([lost, 'order']) }))
  const done = jest.fn()
  for (const street of ['错误路1号', '正确路2号']) {
    // Records may contain cycles.
    const draft: Record<string, unknown> = { street }
    draft.line = { order: draft }
    void result.current(draft).then(done, () => {})
    await act(() => jest.advanceTimersByTimeAsync(11_000))
  }
  expect(done.mock.calls).toEqual([['order']])
  expect(jest.mocked(errorModal).mock.calls).toEqual([['上次下单已成功', expect.any(String), expect.any(Function)]])
})

test('still finds the first order after a changed one has been lost, too', async () => {
  jest.mocked(confirm).mockReset().mockResolvedValueOnce(true)
  let isOffline = true
  const find = async (quantity: number) => {
    if (isOffline) throw lost
    return quantity === 5 ? 'five' : undefined
  }
  const send = jest.fn(next([lost, lost]))
  const { result } = renderHook(() => useCommit({ name: '下单', send, find }))
  const done = jest.fn()
  for (const quantity of [5, 6]) {
    void result.current(quantity).catch(() => {})
    await act(() => jest.advanceTimersByTimeAsync(11_000))
  }
  isOffline = false
  void result.current(6).then(done)
  await act(() => jest.advanceTimersByTimeAsync(11_000))
  expect(done.mock.calls).toEqual([['five']])
  expect(send).toHaveBeenCalledTimes(2)
})

test('does not warn about changes that were part of the order', async () => {
  jest.mocked(errorModal).mockClear()
  // The lookup ignores the remark, so it would find the order for the first draft, too.
  const find = next([undefined, undefined, undefined, lost, 'order'])
  const { result } = renderHook(() => useCommit({ name: '下单', send: next([lost, lost]), find }))
  const done = jest.fn()
  for (const remark of ['', '送三号门', '送三号门']) {
    void result.current(remark).then(done, () => {})
    await act(() => jest.advanceTimersByTimeAsync(11_000))
  }
  expect(done.mock.calls).toEqual([['order']])
  expect(errorModal).not.toHaveBeenCalled()
})

test('a raised bid is not mistaken for the lower one whose response was lost', async () => {
  const find = jest.fn(async (bid: number) => (bid === 150 ? 'the lower one' : undefined)).mockRejectedValueOnce(lost)
  const { result } = renderHook(() => useCommit({ name: '报价', send: next([lost, refused]), find, isIdempotent: true }))
  const failed = jest.fn()
  for (const bid of [150, 155]) {
    void result.current(bid).catch(failed)
    await act(() => jest.advanceTimersByTimeAsync(11_000))
  }
  expect(find.mock.calls).toEqual([[150], [155]])
  expect(failed).toHaveBeenLastCalledWith(refused)
})

test('rejects if another buyer has signed in before the response arrives', async () => {
  const send = async () => {
    mockBuyer++
    return 'order'
  }
  const { result } = renderHook(() => useCommit({ name: '下单', send }))
  const rejected = expect(result.current('draft')).rejects.toMatchObject({ code: 'user.changed' })
  await jest.advanceTimersByTimeAsync(11_000)
  await rejected
})

test('an order that was lost before the session expired is found afterwards, but not taken for another one', async () => {
  const send = jest.fn(next([lost, 'boards']))
  const open = (of: string) => renderHook(() => useCommit({ name: '下单', send, find: async () => 'tiles', of }))
  const first = open('tiles')
  void first.result.current('draft').catch(() => {})
  await jest.advanceTimersByTimeAsync(1000)
  mockHasExpired = true
  first.unmount()
  mockHasExpired = false
  const done = jest.fn()
  for (const goods of ['boards', 'tiles']) void open(goods).result.current('draft').then(done)
  await jest.advanceTimersByTimeAsync(11_000)
  expect(done.mock.calls).toEqual([['boards'], ['tiles']])
})

test.each([
  ['check', 0],
  ['lookup', 100],
])('a user who leaves the page during the %s learns that the request is still running', async (_, time) => {
  told.mockClear()
  const { result, unmount } = renderHook(() => useCommit({ name: '下单', send: next([lost]), find: next([]) }))
  void result.current('draft').catch(() => {})
  if (time) await jest.advanceTimersByTimeAsync(time)
  unmount()
  await jest.advanceTimersByTimeAsync(100)
  expect(told).toHaveBeenCalledWith('正在下单，结果请稍后查看“我的订单”')
})

test('a try that fails at once is still running during the second tap of a double tap', async () => {
  const { result } = renderHook(() => useCommit({ name: '报价', send: next([refused]), find: next([]) }))
  const failed = jest.fn()
  void result.current('draft').catch(failed)
  await act(() => jest.advanceTimersByTimeAsync(300))
  expect(failed).not.toHaveBeenCalled()
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(failed).toHaveBeenCalledWith(refused)
})
