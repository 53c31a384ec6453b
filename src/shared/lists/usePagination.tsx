import { type InfiniteData, keepPreviousData, useInfiniteQuery } from '@tanstack/react-query'
import { useEffect, useRef, useState } from 'react'
import { answered, listOf, type PageQuery } from '@/core/operations'
import { isOutOfDate, queryClient, refusalOf, wasForgotten } from '@/shared/reading/queryClient'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { useOnReturn } from '@/shared/reading/useOnReturn'
import { Footer } from './Footer'

type Options<Args, Answer, Path extends string> = {
  /** Asks for one page. */
  getData: (args: Args) => Promise<Answer>
  /** Laid over the first arguments, page 1 of 10 rows: filters, another page size, another number of the first page. */
  initArgs?: Args
  /** Load on every focus of the page instead of once. */
  isOnShow?: boolean
  /** Where an answer holds its rows and how many there are in all, as dotted names. */
  dataPath?: Path
  totalPath?: string
  /** Tells rows apart: one that moves down while one reads comes again on the next page. Without it their `id` does. */
  keyOf?: (row: RowAt<Answer, Path>) => Key
  /** Other rows are passed over: what the mall cannot filter by. */
  keep?: (row: RowAt<Answer, Path>) => boolean
  /** What the list says at its end, in place of the usual words. */
  endText?: string
}

/**
 * Reads a list page by page:
 *
 *     const vehicles = usePagination({ getData: getVehicles, isOnShow: true })
 *     <CommonFlatList {...vehicles.listProps} renderItem={…} ListEmptyComponent={<Empty emptyLabel="暂无车辆" />} />
 *
 * `setArgs` sets a filter and begins again at page 1; `refresh()` reads what is held anew and keeps the place in the list;
 * `refresh('init')` begins again with the first arguments.
 */
export function usePagination<Answer, Args extends PageQuery = PageQuery, Path extends string = 'data'>({
  getData,
  initArgs,
  isOnShow = false,
  dataPath = 'data' as Path,
  totalPath = 'total',
  keyOf = idOf,
  keep = everyRow,
  endText,
}: Options<Args, Answer, Path>) {
  const [first] = useState(() => ({ pageNo: 1, pageSize: 10, ...initArgs }) as Args)
  // Each setting of the arguments is a list of its own: a late answer for the former one finds nobody.
  const [asked, setAsked] = useState(() => ({ args: first, list: nextList() }))
  const totalOf = (answer: Answer | undefined) => Number(valueAt(answer, totalPath) ?? 0)
  // Some services leave an empty list out.
  const rowsOf = (pages: Answer[]) => pages.flatMap(page => listOf(valueAt(page, dataPath) as RowAt<Answer, Path>[]))

  const { pageNo: firstPage = 1, pageSize = 10 } = asked.args
  const queryKey = ['list', asked.list]
  const query = useInfiniteQuery(
    {
      queryKey,
      queryFn: ({ pageParam }) => readPages(pageParam),
      initialPageParam: { pageNo: firstPage, count: 1 },
      getNextPageParam: (last, pages, { pageNo, count }) => {
        // A total that the rows never reach ends with a page that holds none.
        if (!rowsOf([last]).length || totalOf(last) <= rowsOf(pages).length) return undefined
        return { pageNo: pageNo + count, count: 1 }
      },
      placeholderData: keepPreviousData,
    },
    queryClient,
  )

  /** Reads some pages as one. Those that a service with a page size of its own leaves out are asked for one by one. */
  async function readPages({ pageNo, count }: PageParam) {
    const answer = answered(await getData({ ...asked.args, pageNo, pageSize: pageSize * count }))
    const rows = rowsOf([answer])
    const wanted = Math.min(totalOf(answer), pageSize * count)
    while (count > 1 && rows.length < wanted) {
      const more = rowsOf([await getData({ ...asked.args, pageNo: pageNo + Math.floor(rows.length / pageSize), pageSize })])
      if (!more.length) break
      rows.push(...more)
    }
    return withValue(answer, dataPath, rows) as Answer
  }

  const pages = query.data?.pages ?? []
  const rows = unique(rowsOf(pages), keyOf).filter(keep)
  const total = totalOf(pages.at(-1))
  const hasMore = query.hasNextPage
  const loading = query.isFetching
  const failed = query.isError

  // A page without any row to show would leave the list where it is.
  const isPassedOver = pages.length > 0 && !rowsOf(pages.slice(-1)).some(keep)
  useEffect(() => {
    if (isPassedOver && hasMore && !loading && !failed) void query.fetchNextPage({ cancelRefetch: false })
  }, [isPassedOver, pages.length, hasMore, loading, failed])

  const loadMore = async () => {
    if (query.isPending || query.isPlaceholderData || query.isFetchingNextPage) return
    // While the held pages are read anew, the next one waits for them.
    if (loading) await query.refetch({ cancelRefetch: false })
    else if (!query.hasNextPage) return
    await query.fetchNextPage({ cancelRefetch: false })
  }

  const setArgs = (next: Args | ((current: Args) => Args)) =>
    setAsked(({ args }) => ({ args: typeof next === 'function' ? next(args) : next, list: nextList() }))

  /** Reads the first pages again, as one: the list keeps its length and its place, however long it is. */
  const reload = async (pageCount: number) => {
    const count = Math.max(pageCount, 1)
    queryClient.setQueryData<InfiniteData<Answer, PageParam>>(queryKey, held => {
      const last = held?.pages.at(-1)
      if (!held || !last) return held
      const first = withValue(last, dataPath, rowsOf(held.pages).slice(0, pageSize * count)) as Answer
      return { pages: [first], pageParams: [{ pageNo: firstPage, count }] }
    })
    await query.refetch()
  }

  const refresh = async (mode?: 'init') => {
    if (mode !== 'init') await reload(Math.ceil(rowsOf(pages).length / pageSize))
    else if (asked.args === first) await reload(1)
    else setArgs(first)
  }

  const retry = async () => void (await (query.isFetchNextPageError ? query.fetchNextPage() : query.refetch()))

  /** Lays newer knowledge of single rows over those held, without reading the list again. */
  const changeRows = async (change: (row: RowAt<Answer, Path>) => RowAt<Answer, Path>) => {
    queryClient.setQueryData<InfiniteData<Answer, PageParam>>(
      queryKey,
      held => held && { ...held, pages: held.pages.map(page => withValue(page, dataPath, rowsOf([page]).map(change)) as Answer) },
    )
    // An answer that is still on its way may be older.
    if (queryClient.isFetching({ queryKey })) await query.refetch()
  }

  // Whoever is given these keeps them however the list grows: otherwise each page that comes would draw all rows anew.
  const latest = useRef({ refresh, changeRows })
  useEffect(() => {
    latest.current = { refresh, changeRows }
  })
  const [handle] = useState(() => ({
    refresh: (mode?: 'init') => latest.current.refresh(mode),
    changeRows: (change: Parameters<typeof changeRows>[0]) => latest.current.changeRows(change),
  }))

  const isForgotten = wasForgotten(query)
  useOnFocus(() => {
    if (isForgotten || (isOnShow && !query.isPending)) void refresh()
  }, isForgotten)
  useOnReturn(() => {
    if ((isOnShow || query.isError) && isOutOfDate(query)) void refresh()
  })

  // Below new rows stands another footer: to the reader, and to the browser, nothing has jumped away.
  const renderFooter = () => (
    <Footer key={rows.length} loading={loading} hasMore={hasMore} endText={endText} onRetry={failed ? retry : undefined} />
  )

  return {
    rows,
    total,
    /** The newest answer, with all rows held so far in the place of its own. */
    result: withValue(withValue(pages.at(-1), totalPath, total), dataPath, rows) as Answer,
    args: asked.args,
    loading,
    failed,
    refusal: refusalOf(query.error),
    loadMore,
    ...handle,
    handle,
    setArgs,
    renderFooter,
    /** All that `CommonFlatList` needs to know of the list. */
    listProps: {
      data: rows,
      list: asked.list,
      /** Neither a list that loads nor one that failed is called empty. */
      loading: loading || failed,
      onEndReached: loadMore,
      ListFooterComponent: rows.length || loading || failed ? renderFooter() : null,
    },
  }
}

let count = 0
const nextList = () => ++count

/** So many pages, from that one on. */
type PageParam = { pageNo: number; count: number }
type Key = string | number | undefined

const everyRow = () => true
const idOf = (row: unknown) => (isRecord(row) ? (row.id as Key) : undefined)

function unique<Row>(rows: Row[], keyOf: (row: Row) => Key) {
  const seen = new Set<Key>()
  return rows.filter(row => {
    const key = keyOf(row)
    if (key === undefined) return true
    if (seen.has(key)) return false
    seen.add(key)
    return true
  })
}

/** A row of the list that an answer holds at a dotted path. */
type RowAt<T, Path extends string> = Path extends `${infer Key}.${infer Rest}`
  ? RowAt<Member<T, Key>, Rest>
  : Member<T, Path> extends (infer Row)[]
    ? Row
    : unknown
type Member<T, Key> = Key extends keyof NonNullable<T> ? NonNullable<NonNullable<T>[Key]> : unknown

function valueAt(holder: unknown, path: string): unknown {
  return path.split('.').reduce<unknown>((value, key) => (isRecord(value) ? value[key] : undefined), holder)
}

/** A copy that holds the value at the path. */
function withValue(holder: unknown, path: string, value: unknown): object {
  const [key = '', ...rest] = path.split('.')
  const record = isRecord(holder) ? holder : {}
  return { ...record, [key]: rest.length ? withValue(record[key], rest.join('.'), value) : value }
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null
