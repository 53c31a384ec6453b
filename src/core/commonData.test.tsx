import { act, render, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import {
  type CommonDataItem,
  clearEntries,
  commonData,
  fetchDue,
  initCommonData,
  refetch,
  refresh,
  useCommonData,
} from './commonData'
import { initRequestConfig, type RequestConfig, RequestError } from './request'

declare module './commonData' {
  interface CommonDataEntries {
    testUser: { id?: number }
    testCount: number
  }
}

const items: CommonDataItem[] = [
  { name: 'testUser', url: '/user', excludeRoute: ['Guide'], onError: () => ({}) },
  { name: 'testCount', url: '/count', includeRoute: ['ItemDetail'] },
]

const config: RequestConfig = {
  beforeSend: async (url, options) => ({ url, options }),
  timeout: 1000,
  onReceive: () => {},
  convertData: body => body,
  onError: () => {},
  onUnauthorized: () => {},
}

beforeEach(() => {
  initCommonData(items)
  initRequestConfig(config)
})

test('a component re-renders only for entries it has read, and always gets the latest value', async () => {
  let drawn = 0
  function Reader() {
    const { testUser } = useCommonData()
    drawn++
    return <Text>{`user ${testUser?.id}`}</Text>
  }
  render(<Reader />)
  await act(() => refresh('testCount', 3))
  expect(drawn).toBe(1)
  await act(() => refresh('testUser', { id: 7 }))
  await act(() => refresh('testUser', user => ({ id: (user.id ?? 0) + 1 })))
  expect(screen.getByText('user 8')).toBeTruthy()
})

test('a missing entry is fetched once, even if it is requested twice at the same time', async () => {
  const fetched = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{"id":1}'))
  const [first, second] = await Promise.all([fetchDue(), refresh('testUser')])
  expect([first, second]).toEqual([[{ testUser: { id: 1 } }], []])
  await fetchDue()
  expect(fetched).toHaveBeenCalledTimes(1)
})

test('only the response to the latest request counts, even if it arrives first', async () => {
  const answers: ((id: number) => void)[] = []
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(() => new Promise(resolve => answers.push(id => resolve(new Response(`{"id":${id}}`)))))
  const asked = [refresh('testUser'), refetch(['testUser'])]
  await waitFor(() => expect(answers).toHaveLength(2))
  answers[1]?.(2)
  answers[0]?.(1)
  await Promise.all(asked)
  expect(commonData().testUser).toEqual({ id: 2 })

  const late = refresh('testUser')
  await waitFor(() => expect(answers).toHaveLength(3))
  clearEntries(['testUser'])
  answers[2]?.(3)
  await late
  expect(commonData().testUser).toBeUndefined()
})

test('a rejection makes the user a guest, an unreachable backend does not', async () => {
  const fetched = jest.spyOn(globalThis, 'fetch')
  const onReceive = (_: unknown, { ok, status }: Response) => {
    if (!ok) throw new RequestError('request.failed', '', status === 401)
  }
  initRequestConfig({ ...config, onReceive })
  const ask = async () => {
    await fetchDue('Home')
    return commonData().testUser
  }
  fetched.mockRejectedValueOnce(new Error('offline'))
  expect(await ask()).toBeUndefined()
  fetched.mockResolvedValueOnce(new Response('', { status: 502 }))
  expect(await ask()).toBeUndefined()
  fetched.mockResolvedValueOnce(new Response('{"id":1}'))
  expect(await ask()).toEqual({ id: 1 })

  fetched.mockRejectedValueOnce(new Error('offline'))
  await refresh('testUser')
  expect(commonData().testUser).toEqual({ id: 1 })
  fetched.mockResolvedValueOnce(new Response('', { status: 401 }))
  await refresh('testUser')
  expect(commonData().testUser).toEqual({})
})
