import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import type { PageQuery } from '@/core/operations'
import { CommonFlatList } from './CommonFlatList'
import { usePagination } from './usePagination'

type Query = PageQuery & { kind?: string }

/** Returns one page of a list with 25 rows. */
const answer = ({ pageNo = 1, pageSize = 10, kind = 'a' }: Query) => {
  const all = Array.from({ length: 25 }, (_, index) => ({ id: `${kind}${index + 1}` }))
  return { data: all.slice((pageNo - 1) * pageSize, pageNo * pageSize), total: all.length }
}

type Load = (query: Query) => Promise<ReturnType<typeof answer>>

const useRows = ({ getData }: { getData: Load }) => usePagination({ getData })
const openList = (getData: Load) => renderHook(useRows, { initialProps: { getData } }).result

function List({ getData }: { getData: Load }) {
  const list = usePagination({ getData })
  return <CommonFlatList testID="list" {...list.listProps} renderItem={({ item }) => <Text>{item.id}</Text>} />
}

test('loads page by page until the end, and retries a failed page', async () => {
  const getData = jest.fn(async (query: Query) => answer(query))
  const list = openList(getData)
  await waitFor(() => expect(list.current.rows).toHaveLength(10))

  getData.mockRejectedValueOnce(new Error('offline'))
  await act(() => list.current.loadMore())
  await waitFor(() => expect(list.current.failed).toBe(true))
  expect(list.current.rows).toHaveLength(10)

  await act(async () => {
    await Promise.all([list.current.loadMore(), list.current.loadMore()])
  })
  await waitFor(() => expect(list.current.rows).toHaveLength(20))
  await act(() => list.current.loadMore())
  await waitFor(() => expect(list.current.rows).toHaveLength(25))
  await act(() => list.current.loadMore())
  expect(getData.mock.calls.map(([query]) => query.pageNo)).toEqual([1, 2, 2, 3])
  expect(new Set(list.current.rows.map(row => row.id)).size).toBe(25)
})

test('ignores a late response for a previous filter', async () => {
  const answers = new Map<string | undefined, () => void>()
  const list = openList(query => new Promise(resolve => answers.set(query.kind, () => resolve(answer(query)))))
  await act(async () => list.current.setArgs(args => ({ ...args, kind: 'b' })))
  await act(async () => answers.get('b')?.())
  await act(async () => answers.get(undefined)?.())
  await waitFor(() => expect(list.current.loading).toBe(false))
  expect(list.current.rows[0]).toEqual({ id: 'b1' })
})

test("`refresh` refetches all loaded rows in one request, `refresh('init')` only the first page", async () => {
  const getData = jest.fn(async (query: Query) => answer(query))
  const list = openList(getData)
  const asked = () => getData.mock.lastCall?.[0]
  await waitFor(() => expect(list.current.rows).toHaveLength(10))
  await act(() => list.current.loadMore())
  await waitFor(() => expect(list.current.rows).toHaveLength(20))

  await act(() => list.current.refresh())
  expect(getData).toHaveBeenCalledTimes(3)
  expect(asked()).toMatchObject({ pageNo: 1, pageSize: 20 })
  await act(() => list.current.loadMore())
  expect(asked()).toMatchObject({ pageNo: 3, pageSize: 10 })
  await waitFor(() => expect(list.current.rows.map(row => row.id)).toEqual(answer({ pageSize: 25 }).data.map(row => row.id)))

  await act(() => list.current.refresh('init'))
  expect(getData).toHaveBeenCalledTimes(5)
  expect(asked()).toMatchObject({ pageNo: 1, pageSize: 10 })
  await waitFor(() => expect(list.current.rows).toHaveLength(10))
})

test('an outdated response for a single row does not replace newer data', async () => {
  let state = 'delivered'
  const getData = async () => {
    await new Promise(resolve => setTimeout(resolve, 5))
    return { data: [{ id: 1, state }], total: 1 }
  }
  const { result: list } = renderHook(() => usePagination({ getData }), {})
  await waitFor(() => expect(list.current.rows).toHaveLength(1))
  const loadSlowly = async () => {
    const outdated = list.current.rows
    state = 'rated'
    await list.current.refresh()
    return outdated
  }
  await act(() => list.current.refetchRows(loadSlowly))
  expect(list.current.rows).toEqual([{ id: 1, state: 'rated' }])
})

type Quirk = {
  answer: Load
  options?: Partial<Parameters<typeof usePagination<ReturnType<typeof answer>, Query>>[0]>
  asked: Query[]
  rows: number
}

test.each<[string, Quirk]>([
  [
    'numbers its pages from 0',
    {
      answer: async query => answer({ ...query, pageNo: (query.pageNo ?? 0) + 1 }),
      options: { initArgs: { pageNo: 0 } },
      asked: [{ pageNo: 0 }, { pageNo: 1 }, { pageNo: 2 }],
      rows: 25,
    },
  ],
  [
    'reports a total that is too high',
    {
      answer: async query => ({ ...answer(query), total: 99 }),
      asked: [{ pageNo: 1 }, { pageNo: 2 }, { pageNo: 3 }, { pageNo: 4 }],
      rows: 25,
    },
  ],
  [
    'repeats a row that has moved to the next page',
    {
      answer: async query => {
        const { data, total } = answer(query)
        return { data: query.pageNo === 2 ? [{ id: 'a10' }, ...data.slice(0, 9)] : data, total }
      },
      asked: [{ pageNo: 1 }, { pageNo: 2 }, { pageNo: 3 }],
      rows: 24,
    },
  ],
  [
    'has pages on which all rows are filtered out',
    {
      answer: async query => answer(query),
      options: { keep: ({ id }) => Number(id.slice(1)) > 20 },
      asked: [{ pageNo: 1 }, { pageNo: 2 }, { pageNo: 3 }],
      rows: 5,
    },
  ],
])('loads all rows from a backend that %s', async (_, { answer, options, asked, rows }) => {
  const getData = jest.fn(answer)
  const { result: list } = renderHook(() => usePagination<Awaited<ReturnType<Load>>, Query>({ getData, ...options }), {})
  await waitFor(() => expect(list.current.loading).toBe(false))
  for (let page = 0; page < 5; page++) {
    await act(() => list.current.loadMore())
    await waitFor(() => expect(list.current.loading).toBe(false))
  }
  expect(getData.mock.calls.map(([{ pageNo }]) => ({ pageNo }))).toEqual(asked)
  expect(list.current.rows).toHaveLength(rows)
})

test('refetches all loaded rows from a backend that limits the page size', async () => {
  const getData = jest.fn(async (query: Query) => answer({ ...query, pageSize: 10 }))
  const list = openList(getData)
  await waitFor(() => expect(list.current.rows).toHaveLength(10))
  await act(() => list.current.loadMore())
  await waitFor(() => expect(list.current.rows).toHaveLength(20))
  await act(() => list.current.refresh())
  expect(list.current.rows).toHaveLength(20)
  await act(() => list.current.loadMore())
  await waitFor(() => expect(list.current.rows.map(row => row.id)).toEqual(answer({ pageSize: 25 }).data.map(row => row.id)))
})

test('finds nested rows by their path', async () => {
  const { result } = renderHook(
    () =>
      usePagination({
        getData: async (query: Query) => ({ entities: answer(query), brand: 'x' }),
        dataPath: 'entities.data',
        totalPath: 'entities.total',
      }),
    {},
  )
  expect(result.current.result).toEqual({ entities: { data: [], total: 0 } })
  await waitFor(() => expect(result.current.rows[0]?.id).toBe('a1'))
  await act(() => result.current.loadMore())
  await waitFor(() => expect(result.current.result.entities.data).toHaveLength(20))
  expect(result.current.result.brand).toBe('x')
})

test('loads more until the view is full, then on scrolling', async () => {
  // Fake timers, so that new rows are measured in time on a slow machine.
  jest.useFakeTimers()
  const getData = jest.fn(async (query: Query) => answer(query))
  render(<List getData={getData} />, {})
  await screen.findByText('a1')
  const list = screen.getByTestId('list')
  const height = 800
  fireEvent(list, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width: 390, height } } })
  fireEvent(list, 'contentSizeChange', 390, 500)
  await screen.findByText('a11')
  fireEvent(list, 'contentSizeChange', 390, 1000)
  await act(async () => jest.advanceTimersByTime(300))
  expect(getData).toHaveBeenCalledTimes(2)
  fireEvent.scroll(list, {
    nativeEvent: {
      contentOffset: { x: 0, y: 200 },
      contentSize: { width: 390, height: 1000 },
      layoutMeasurement: { width: 390, height },
    },
  })
  await waitFor(() => expect(getData).toHaveBeenCalledTimes(3))
  jest.useRealTimers()
})
