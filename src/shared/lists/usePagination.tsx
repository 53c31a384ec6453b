import { type InfiniteData, keepPreviousData, useInfiniteQuery } from '@tanstack/react-query'
import { useEffect, useRef, useState } from 'react'
import { listOf, type PageQuery, requireContent } from '@/core/operations'
import {
  backendMessageOf,
  isOutOfDate,
  queryClient,
  refetchOlderThan,
  refetchQueries,
  wasReset,
} from '@/shared/reading/queryClient'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { useOnReturn } from '@/shared/reading/useOnReturn'
import { Footer } from './Footer'

type Options<Args, Answer, Path extends string> = {
  getData: (args: Args) => Promise<Answer>
  /** Overrides the initial arguments (page 1 with 10 rows), for example with filters. */
  initArgs?: Args
  /** Refetches on every focus of the page. */
  isOnShow?: boolean
  /** Dotted paths to the rows and to the total in the response. */
  dataPath?: Path
  totalPath?: string
  /** Identifies rows; by default their `id`. Used to remove duplicates when rows move to the next page while the user scrolls. */
  keyOf?: (row: RowAt<Answer, Path>) => Key
  /** Filters rows on the client, where the backend cannot. */
  keep?: (row: RowAt<Answer, Path>) => boolean
  /** Replaces the text at the end of the list. */
  endText?: string
}

/**
 * Loads a list page by page:
 *
 *     const vehicles = usePagination({ getData: getVehicles, isOnShow: true })
 *     <CommonFlatList {...vehicles.listProps} renderItem={…} ListEmptyComponent={<Empty emptyLabel="暂无车辆" />} />
 *
 * `setArgs` sets a filter and restarts at page 1. `refresh()` refetches the loaded rows and keeps the scroll position.
 * `refresh('init')` restarts with the initial arguments.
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
  // Each change of the arguments creates a new query, so late responses for the old one are ignored.
  const [current, setCurrent] = useState(() => ({ args: first, list: nextList() }))
  const totalOf = (answer: Answer | undefined) => Number(valueAt(answer, totalPath) ?? 0)
  // Some services omit an empty list.
  const rowsOf = (pages: Answer[]) => pages.flatMap(page => listOf(valueAt(page, dataPath) as RowAt<Answer, Path>[]))

  const { pageNo: firstPage = 1, pageSize = 10 } = current.args
  const queryKey = ['list', current.list]
  const query = useInfiniteQuery(
    {
      queryKey,
      queryFn: ({ pageParam }) => readPages(pageParam),
      initialPageParam: { pageNo: firstPage, count: 1 },
      getNextPageParam: (last, pages, { pageNo, count }) => {
        // The total may be wrong, so an empty page also ends the list.
        if (!rowsOf([last]).length || totalOf(last) <= rowsOf(pages).length) return undefined
        return { pageNo: pageNo + count, count: 1 }
      },
      placeholderData: keepPreviousData,
    },
    queryClient,
  )

  /** Loads several pages in one request. If the service limits the page size, loads the missing rows page by page. */
  async function readPages({ pageNo, count }: PageParam) {
    const answer = requireContent(await getData({ ...current.args, pageNo, pageSize: pageSize * count }))
    const rows = rowsOf([answer])
    const wanted = Math.min(totalOf(answer), pageSize * count)
    while (count > 1 && rows.length < wanted) {
      const more = rowsOf([await getData({ ...current.args, pageNo: pageNo + Math.floor(rows.length / pageSize), pageSize })])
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

  // If `keep` rejects all rows of a page, the list does not grow and would not ask for more.
  const isLastPageFilteredOut = pages.length > 0 && !rowsOf(pages.slice(-1)).some(keep)
  useEffect(() => {
    if (isLastPageFilteredOut && hasMore && !loading && !failed) void query.fetchNextPage({ cancelRefetch: false })
  }, [isLastPageFilteredOut, pages.length, hasMore, loading, failed])

  const loadMore = async () => {
    if (query.isPending || query.isPlaceholderData || query.isFetchingNextPage) return
    // Wait for a running refetch before loading the next page.
    if (loading) await query.refetch({ cancelRefetch: false })
    else if (!query.hasNextPage) return
    await query.fetchNextPage({ cancelRefetch: false })
  }

  const setArgs = (next: Args | ((current: Args) => Args)) =>
    setCurrent(({ args }) => ({ args: typeof next === 'function' ? next(args) : next, list: nextList() }))

  /** Refetches the loaded pages in one request, so that the list keeps its length and scroll position. */
  const reload = async (pageCount: number) => {
    const count = Math.max(pageCount, 1)
    queryClient.setQueryData<InfiniteData<Answer, PageParam>>(queryKey, held => {
      const last = held?.pages.at(-1)
      if (!held || !last) return held
      const first = withValue(last, dataPath, rowsOf(held.pages).slice(0, pageSize * count)) as Answer
      return { pages: [first], pageParams: [{ pageNo: firstPage, count }] }
    })
    await refetchQueries({ queryKey })
  }

  const refresh = async (mode?: 'init') => {
    if (mode !== 'init') await reload(Math.ceil(rowsOf(pages).length / pageSize))
    else if (current.args === first) await reload(1)
    else setArgs(first)
  }

  const retry = async () => void (await (query.isFetchNextPageError ? query.fetchNextPage() : query.refetch()))

  const replaceRows = async (fresh: readonly RowAt<Answer, Path>[], requestedAt: number) => {
    // The list has been updated since the request, so the response may be outdated.
    if ((queryClient.getQueryState(queryKey)?.dataUpdatedAt ?? 0) > requestedAt) return refresh()
    const replace = (row: RowAt<Answer, Path>) => fresh.find(other => keyOf(other) === keyOf(row)) ?? row
    queryClient.setQueryData<InfiniteData<Answer, PageParam>>(
      queryKey,
      held =>
        held && { ...held, pages: held.pages.map(page => withValue(page, dataPath, rowsOf([page]).map(replace)) as Answer) },
    )
    // A response that is still pending may contain the old rows.
    if (queryClient.isFetching({ queryKey })) await query.refetch()
  }

  // A stable handle, so that rows do not re-render when the list grows.
  const latest = useRef({ refresh, replaceRows })
  useEffect(() => {
    latest.current = { refresh, replaceRows }
  })
  useEffect(() => {
    // After a change of the tab or the filter, the response concerns the list that is shown now.
    const refetchAll = () => refetchOlderThan(0)
    return () => {
      latest.current = { refresh: refetchAll, replaceRows: refetchAll }
    }
  }, [])
  const [handle] = useState(() => ({
    refresh: (mode?: 'init') => latest.current.refresh(mode),
    /** Updates the rows that `load` returns. They keep their place, even if they no longer match the filter. */
    refetchRows: async (load: () => Promise<readonly RowAt<Answer, Path>[]>) => {
      const requestedAt = Date.now()
      await latest.current.replaceRows(await load(), requestedAt)
    },
  }))

  const isReset = wasReset(query)
  useOnFocus(isReturn => {
    // A first response that is still pending may lack what the user has done on the other page.
    if (isReset || (isOnShow && (isReturn || !query.isPending))) void refresh()
  }, isReset)
  useOnReturn(() => {
    if ((isOnShow || query.isError) && isOutOfDate(query)) void refresh()
  })

  // The key remounts the footer when rows are added; otherwise browsers keep it in view and the list jumps.
  const renderFooter = () => (
    <Footer key={rows.length} loading={loading} hasMore={hasMore} endText={endText} onRetry={failed ? retry : undefined} />
  )

  return {
    rows,
    total,
    /** The latest response, but with all loaded rows. */
    result: withValue(withValue(pages.at(-1), totalPath, total), dataPath, rows) as Answer,
    args: current.args,
    loading,
    failed,
    refusal: backendMessageOf(query.error),
    loadMore,
    ...handle,
    handle,
    setArgs,
    renderFooter,
    /** Props for `CommonFlatList`. */
    listProps: {
      data: rows,
      list: current.list,
      /** A list that is loading or has failed must not be shown as empty. */
      loading: loading || failed,
      onEndReached: loadMore,
      ListFooterComponent: rows.length || loading || failed ? renderFooter() : null,
    },
  }
}

let count = 0
const nextList = () => ++count

/** `count` pages, starting at `pageNo`. */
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

/** The type of a row in the response at a dotted path. */
type RowAt<T, Path extends string> = Path extends `${infer Key}.${infer Rest}`
  ? RowAt<Member<T, Key>, Rest>
  : Member<T, Path> extends (infer Row)[]
    ? Row
    : unknown
type Member<T, Key> = Key extends keyof NonNullable<T> ? NonNullable<NonNullable<T>[Key]> : unknown

function valueAt(holder: unknown, path: string): unknown {
  return path.split('.').reduce<unknown>((value, key) => (isRecord(value) ? value[key] : undefined), holder)
}

/** Returns a copy with the value set at the path. */
function withValue(holder: unknown, path: string, value: unknown): object {
  const [key = '', ...rest] = path.split('.')
  const record = isRecord(holder) ? holder : {}
  return { ...record, [key]: rest.length ? withValue(record[key], rest.join('.'), value) : value }
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null
