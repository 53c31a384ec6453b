import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { FlatList, Text } from 'react-native'
import type { PageQuery } from '@/core/operations'
import { type ListHandle, PagedList } from './PagedList'

type Row = { id: number }

const getData = jest.fn(async ({ pageNo = 1, pageSize = 10 }: PageQuery) => ({
  data: Array.from({ length: pageSize }, (_, index) => ({ id: (pageNo - 1) * 10 + index + 1 })),
  total: 40,
}))

test('the list handle stays the same while the list grows, and refetches all loaded rows', async () => {
  const given = new Set<ListHandle<Row>>()
  render(
    <PagedList
      getData={getData}
      query={{}}
      emptyLabel=""
      renderItem={({ id }, list) => {
        given.add(list)
        return <Text>row {id}</Text>
      }}
    />,
  )
  await screen.findByText('row 1')
  fireEvent(screen.UNSAFE_getByType(FlatList), 'layout', { nativeEvent: { layout: { x: 0, y: 0, width: 390, height: 800 } } })
  fireEvent(screen.UNSAFE_getByType(FlatList), 'contentSizeChange', 390, 500)
  await waitFor(() => expect(getData).toHaveBeenCalledTimes(2))

  const [list, ...others] = given
  expect(others).toEqual([])
  await act(async () => list?.refresh())
  expect(getData.mock.lastCall?.[0]).toMatchObject({ pageNo: 1, pageSize: 20 })
})

test('an action that outlasts a change of the filter refetches the list that is shown now', async () => {
  let handle: ListHandle<Row> | undefined
  const renderList = (query: { tab: string }) => (
    <PagedList
      getData={getData}
      query={query}
      emptyLabel=""
      renderItem={({ id }, list) => {
        handle ??= list
        return <Text>row {id}</Text>
      }}
    />
  )
  const { rerender } = render(renderList({ tab: 'all' }))
  await screen.findByText('row 1')
  rerender(renderList({ tab: 'open' }))
  await screen.findByText('row 1')
  getData.mockClear()
  await act(async () => handle?.refresh())
  expect(getData.mock.calls).toEqual([[expect.objectContaining({ tab: 'open' })]])
})
