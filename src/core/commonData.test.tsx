import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { type CommonDataItem, fetchDue, initCommonData, refresh, useCommonData } from './commonData'
import { initRequestConfig } from './request'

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

beforeEach(() => {
  initCommonData(items)
  initRequestConfig({
    beforeSend: async (url, options) => ({ url, options }),
    timeout: 1000,
    onReceive: () => {},
    convertData: body => body,
    onError: () => {},
    onUnauthorized: () => {},
  })
})

test('a reader draws again only for what it has read, and always sees the newest value', async () => {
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

test('what is due is fetched once, also when it is asked for twice at the same time', async () => {
  const fetched = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{"id":1}'))
  const [first, second] = await Promise.all([fetchDue(), refresh('testUser')])
  expect([first, second]).toEqual([[{ testUser: { id: 1 } }], []])
  await fetchDue()
  expect(fetched).toHaveBeenCalledTimes(1)
  fetched.mockRejectedValue(new Error('offline'))
  expect(await refresh(['testUser'])).toEqual([{ testUser: {} }])
})
