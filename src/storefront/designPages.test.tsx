import { act, renderHook, waitFor } from '@testing-library/react-native'
import { refresh } from '@/core/commonData'
import { changeSite, loadDesignPage, useDesignPage } from './designPages'

const mockRequest = jest.fn(async (url: string, { data }: { data: { host: string; path: string } }): Promise<object> => {
  if (url.endsWith('list')) return [{ path: '/index', isIndex: true }]
  return { designData: {}, serviceData: {}, page: { title: `${data.host}${data.path}` } }
})
jest.mock('@/core/request', () => ({
  ...jest.requireActual('@/core/request'),
  request: (...args: Parameters<typeof mockRequest>) => mockRequest(...args),
}))
const designsAsked = () => mockRequest.mock.calls.filter(([url]) => url.endsWith('design-data')).length

const open = (scope: string, path = '/index') => renderHook(() => useDesignPage({ scope, path })).result

test('loads a page once, and again for another user or site', async () => {
  await loadDesignPage({ scope: 'b2b', path: '/index' })
  const page = open('b2b')
  expect(page.current.data?.page?.title).toMatch(/\/index$/)
  await act(() => refresh('user', { id: 1 }))
  expect(designsAsked()).toBe(1)

  await act(() => refresh('user', {}))
  await waitFor(() => expect(designsAsked()).toBe(2))
  await act(async () => changeSite({ scope: 'b2b', host: 'other.test' }))
  await waitFor(() => expect(page.current.data?.page?.title).toBe('other.test/index'))
})

test('finds a newly published page, and refetches after ten minutes', async () => {
  await loadDesignPage({ scope: 'b2b', path: '/index' })
  mockRequest.mockImplementationOnce(async () => [{ path: '/index' }, { path: '/fresh' }])
  const fresh = open('b2b', '/fresh')
  await waitFor(() => expect(fresh.current.data).toBeTruthy())

  const before = designsAsked()
  open('b2b', '/fresh')
  expect(designsAsked()).toBe(before)
  const later = Date.now() + 11 * 60_000
  const clock = jest.spyOn(Date, 'now').mockReturnValue(later)
  const old = open('b2b', '/fresh')
  expect(old.current.data).toBeTruthy()
  await waitFor(() => expect(designsAsked()).toBe(before + 1))
  clock.mockRestore()
})

test('a change of the delivery address replaces a request that is still pending', async () => {
  await refresh('deliveryAddress', { id: 1 })
  const answers: ((design: object) => void)[] = []
  mockRequest.mockImplementation(async url =>
    url.endsWith('list') ? [{ path: '/late' }] : new Promise(resolve => answers.push(resolve)),
  )
  const page = open('b2b', '/late')
  await waitFor(() => expect(answers).toHaveLength(1))
  await act(() => refresh('deliveryAddress', { id: 2 }))
  await waitFor(() => expect(answers).toHaveLength(2))
  await act(async () => answers[0]?.({ designData: {}, page: { title: 'old' } }))
  expect(page.current.data).toBeUndefined()
  await act(async () => answers[1]?.({ designData: {}, page: { title: 'new' } }))
  expect(page.current.data?.page?.title).toBe('new')
})

test('distinguishes a missing page from a failed one, which can be reloaded', async () => {
  const gone = open('b2b', '/gone')
  await waitFor(() => expect(gone.current.problem).toBe('missing'))

  mockRequest.mockRejectedValue(new Error('offline'))
  const page = open('o2o')
  await waitFor(() => expect(page.current.problem).toBe('failed'))
  mockRequest.mockReset()
  mockRequest.mockImplementation(async url =>
    url.endsWith('list') ? [{ path: '/index' }] : { designData: {}, page: { title: '首页' } },
  )
  await act(() => page.current.reload())
  expect(page.current.data?.page?.title).toBe('首页')
})
