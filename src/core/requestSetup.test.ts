import { waitFor } from '@testing-library/react-native'
import { NativeModules } from 'react-native'
import { Toast } from '@/kit/Toast'
import { storage } from '@/platform/storage'
import { commonData, initCommonData, refresh } from './commonData'
import { commonDataItems } from './commonDataItems'
import { NavigationService } from './navigation'
import { flow } from './operations'
import type { PageName } from './pages'
import { initRequestConfig, isDefiniteFailure, type RequestOptions, request } from './request'
import { createRequestConfig } from './requestSetup'

const said = jest.spyOn(Toast, 'info').mockReturnValue(() => {})
const fetched = jest.spyOn(globalThis, 'fetch')
const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue()
const replace = jest.spyOn(NavigationService, 'replace').mockReturnValue()
const isAt = (name: PageName) => jest.spyOn(NavigationService, 'getCurrentNav').mockReturnValue({ name, params: { id: 7 } })
const answer = (body: unknown, status = 200) =>
  fetched.mockImplementation(async () => new Response(body === '' ? '' : JSON.stringify(body), { status }))

beforeEach(() => {
  jest.clearAllMocks()
  initRequestConfig(createRequestConfig({ url: 'https://mall.test' }))
  initCommonData(commonDataItems)
  isAt('Home')
})

test('a platform call sends its argument in a list, with the common headers', async () => {
  answer({ success: true, data: null, result: 5 })
  expect(await flow('trade_CountFlow', { id: 1 }, { headers: { 'with-wrapper': '1', 'Accept-Language': 'en' } })).toBe(5)
  const [url, sent] = fetched.mock.calls[0] ?? []
  expect(url).toBe('https://mall.test/api/orvane/flow/trade_CountFlow')
  expect(sent?.body).toBe('[{"id":1}]')
  expect(sent?.headers).toMatchObject({ 'with-wrapper': '1', 'Accept-Language': 'zh-CN', 'app-endpoint': 'pc-mall' })

  await request('/go?to=https://other.test')
  expect(fetched.mock.lastCall?.[0]).toBe('https://mall.test/go?to=https://other.test')
})

test.each<[string, unknown, number, RequestOptions, unknown]>([
  ['an empty answer', '', 200, {}, undefined],
  ['a list, if the flag is not checked', [1], 200, { ignoreJudgeSuccess: true }, [1]],
  ['a whole answer', { success: true, data: 1 }, 200, { ignoreConvertData: true }, { success: true, data: 1 }],
  ['null for a missing value', { success: true, data: [{ name: null, id: 1 }] }, 200, {}, [{ name: undefined, id: 1 }]],
])('%s is a success', async (_, body, status, options, expected) => {
  answer(body, status)
  expect(await request('/api/x', options)).toEqual(expected)
})

test.each<[string, unknown, number, { code: string; message: string }]>([
  ['an empty record', {}, 200, { code: 'request.failed', message: '响应异常' }],
  ['a list', [1], 200, { code: 'request.failed', message: '响应异常' }],
  ['a refusal', { success: false, code: 'stock.short', message: '库存不足' }, 200, { code: 'stock.short', message: '库存不足' }],
  ['a server error', 'Bad Gateway', 502, { code: 'request.failed', message: '请求响应异常' }],
])('%s fails and shows one message, unless the request is quiet', async (_, body, status, expected) => {
  answer(body, status)
  await expect(request('/api/x')).rejects.toMatchObject(expected)
  expect(said.mock.calls).toEqual([[{ content: expected.message, numberOfLines: 6 }]])
  await expect(request('/api/x', { quiet: true })).rejects.toMatchObject(expected)
  expect(said).toHaveBeenCalledTimes(1)
})

test.each<[unknown, number, string]>([
  [{ success: false }, 200, '用户名或密码不正确'],
  [{ success: false }, 401, '用户名或密码不正确'],
  [{ success: false, message: '账号已冻结' }, 400, '账号已冻结'],
  ['Bad Gateway', 502, '请求响应异常'],
])('a sign-in with the response %j and the status %i fails with a reason', async (body, status, message) => {
  answer(body, status)
  isAt('Login')
  const failed = jest.spyOn(Toast, 'fail').mockReturnValue(() => {})
  await expect(request('/api/x', { quiet: false, refusal: '用户名或密码不正确' })).rejects.toMatchObject({ message })
  expect([...said.mock.calls, ...failed.mock.calls]).toEqual([
    [status === 401 ? message : expect.objectContaining({ content: message })],
  ])
})

test('an error while preparing a request is handled like any other', async () => {
  const config = createRequestConfig({ url: '' })
  initRequestConfig({ ...config, beforeSend: () => Promise.reject(new Error('存储不可用')) })
  await expect(request('/api/x')).rejects.toMatchObject({ code: 'request.failed', message: '存储不可用' })
  expect(said).toHaveBeenCalledTimes(1)
})

test('a timeout has another error code than a lost connection', async () => {
  initRequestConfig({ ...createRequestConfig({ url: 'https://mall.test' }), timeout: 10 })
  fetched.mockImplementationOnce(
    (_, sent) => new Promise((_, reject) => sent?.signal?.addEventListener('abort', () => reject(new Error('Aborted')))),
  )
  await expect(request('/api/x')).rejects.toMatchObject({ code: 'request.timeout' })
  fetched.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  await expect(request('/api/x')).rejects.toMatchObject({ code: 'request.failed' })
})

test('a response that breaks off times out, even if aborting does not end it', async () => {
  initRequestConfig({ ...createRequestConfig({ url: 'https://mall.test' }), timeout: 10 })
  fetched.mockResolvedValueOnce(Object.assign(new Response(), { text: () => new Promise<string>(() => {}) }))
  await expect(request('/api/x')).rejects.toMatchObject({ code: 'request.timeout' })
})

test('after a lost connection, only a request that changes nothing is sent again', async () => {
  for (const operation of ['QueryUserIdentityFlow', 'CreateTradeOrderWebFunc']) {
    answer({ success: true, result: operation })
    fetched.mockRejectedValueOnce(new TypeError('The network connection was lost'))
    const result = flow(`trade2b_${operation}`, undefined, { quiet: true }).catch(error => error.code)
    expect(await result).toBe(operation.startsWith('Query') ? operation : 'request.failed')
  }
  expect(fetched).toHaveBeenCalledTimes(3)
})

test('maintenance opens the maintenance notice', async () => {
  answer({ success: false, code: 'system.upgrade', message: '系统维护中' })
  await expect(request('/api/x')).rejects.toThrow()
  expect(navigate).toHaveBeenCalledWith('Upgrade')
})

test.each<[PageName, typeof navigate | typeof replace]>([
  ['Home', navigate],
  ['OrderDetail', replace],
])('a missing session on %s signs the user out and opens the sign-in page', async (route, opens) => {
  await refresh('user', { id: 1 })
  await refresh('role', ['DEALER'])
  await refresh('routeController', { showAuth: false })
  NativeModules.JPushModule = { deleteAlias: jest.fn() }
  isAt(route)
  answer({ success: false, message: '请先登录' }, 401)
  await expect(request('/api/x')).rejects.toThrow('请先登录')
  expect(opens).toHaveBeenCalledWith('Auth', { screen: 'Login' })
  expect(await storage.get('authorized_from')).toBe(JSON.stringify({ routeName: route, params: { id: 7 }, userId: 1 }))
  expect(commonData()).toMatchObject({ user: {}, role: [], routeController: { showAuth: true } })
  expect(NativeModules.JPushModule.deleteAlias).toHaveBeenCalledTimes(1)
})

test('a late 401 does not affect a user who has signed in since', async () => {
  await refresh('user', { id: 1 })
  let refuse = () => {}
  fetched.mockImplementationOnce(() => new Promise(resolve => (refuse = () => resolve(new Response('', { status: 401 })))))
  const late = request('/api/x')
  await waitFor(() => expect(fetched).toHaveBeenCalled())
  await refresh('user', {})
  await refresh('user', { id: 1 })
  refuse()
  await expect(late).rejects.toThrow()
  expect(commonData().user).toEqual({ id: 1 })
  expect(navigate).not.toHaveBeenCalled()
})

test.each<[string, unknown, number, boolean]>([
  ['a refusal', { success: false }, 200, true],
  ['a failure inside the mall', { success: false }, 500, false],
  ["a gateway's page", 'Gateway Time-out', 504, false],
  ["a hotspot's page", '<html>', 200, false],
  ['nothing', '', 200, false],
  ['an envelope without content', { success: true }, 200, false],
])('%s as the response to an order', async (_, body, status, isDefinite) => {
  answer(body, status)
  expect(isDefiniteFailure(await request('/api/x', { isCommit: true }).catch(error => error))).toBe(isDefinite)
  expect(said).toHaveBeenCalledTimes(isDefinite ? 1 : 0)
})

test('a guest can keep searching, and a background request never opens the sign-in page', async () => {
  answer({ success: false }, 401)
  isAt('Search')
  await expect(request('/api/x')).rejects.toThrow()
  isAt('OrderDetail')
  await expect(request('/api/x', { preventToLogin: true })).rejects.toThrow()
  expect([...navigate.mock.calls, ...replace.mock.calls]).toEqual([])
})
