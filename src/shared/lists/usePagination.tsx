import { type InfiniteData, keepPreviousData, useInfiniteQuery } from '@tanstack/react-query'
import { useState } from 'react'
import type { PageQuery } from '@/core/request'
import { queryClient, wasForgotten } from '@/shared/reading/queryClient'
import { refJson } from '@/shared/reading/refJson'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { Footer } from './Footer'

type Options<Args, Answer, Path> = {
  /** Asks for one page. */
  getData: (args: Args) => Promise<Answer>
  /** Laid over the first arguments, page 1 of 10 rows: filters, another page size. */
  initArgs?: Args
  /** Load on every focus of the page instead of once. */
  isOnShow?: boolean
  /** Where an answer holds its rows and how many there are in all, as dotted names. */
  dataPath?: Path
  totalPath?: string
  /** The answer writes an object that occurs twice only once. */
  needJackson?: boolean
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
  needJackson = false,
  endText,
}: Options<Args, Answer, Path>) {
  const [first] = useState(() => ({ pageNo: 1, pageSize: 10, ...initArgs }) as Args)
  // Each setting of the arguments is a list of its own: a late answer for the former one finds nobody.
  const [asked, setAsked] = useState(() => ({ args: first, list: ++count }))
  const totalOf = (answer: Answer | undefined) => Number(valueAt(answer, totalPath) ?? 0)
  const rowsOf = (pages: Answer[]) => pages.flatMap(page => (valueAt(page, dataPath) ?? []) as RowAt<Answer, Path>[])

  const { pageSize = 10 } = asked.args
  const queryKey = ['list', asked.list]
  const query = useInfiniteQuery(
    {
      queryKey,
      queryFn: async ({ pageParam }) => {
        const answer = await getData({ ...asked.args, ...pageParam })
        return needJackson ? refJson.parse<Answer>(JSON.stringify(answer)) : answer
      },
      initialPageParam: { pageNo: 1, pageSize },
      getNextPageParam: (last, pages, { pageNo, ...asked }) => {
        if (totalOf(last) <= rowsOf(pages).length) return undefined
        // Several pages may have been read in one; a server that caps that has sent fewer.
        const read = asked.pageSize > pageSize ? Math.floor(rowsOf([last]).length / pageSize) : 1
        return { pageNo: pageNo + Math.max(read, 1), pageSize }
      },
      placeholderData: keepPreviousData,
      // Answers with shared objects may run in circles, which a comparison would follow for ever.
      structuralSharing: !needJackson,
    },
    queryClient,
  )

  const pages = query.data?.pages ?? []
  const rows = rowsOf(pages)
  const total = totalOf(pages.at(-1))
  const hasMore = total > rows.length
  const loading = query.isFetching
  const failed = query.isError

  const loadMore = async () => {
    if (query.isPending || query.isPlaceholderData || query.isFetchingNextPage) return
    // While the held pages are read anew, the next one waits for them.
    if (loading) await query.refetch({ cancelRefetch: false })
    else if (!query.hasNextPage) return
    await query.fetchNextPage({ cancelRefetch: false })
  }

  const setArgs = (next: Args | ((current: Args) => Args)) =>
    setAsked(({ args }) => ({ args: typeof next === 'function' ? next(args) : next, list: ++count }))

  /** Reads the first pages again, as one: the list keeps its length and its place, however long it is. */
  const reload = async (pageCount: number) => {
    const size = pageSize * Math.max(pageCount, 1)
    queryClient.setQueryData<InfiniteData<Answer, PageParam>>(queryKey, held => {
      const last = held?.pages.at(-1)
      if (!held || !last) return held
      const first = withValue(last, dataPath, rowsOf(held.pages).slice(0, size)) as Answer
      return { pages: [first], pageParams: [{ pageNo: 1, pageSize: size }] }
    })
    await query.refetch()
  }

  const refresh = async (mode?: 'init') => {
    if (mode !== 'init') await reload(Math.ceil(rows.length / pageSize))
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

  const isForgotten = wasForgotten(query)
  useOnFocus(() => {
    if (isForgotten || (isOnShow && !query.isPending)) void refresh()
  }, isForgotten)

  const renderFooter = () => <Footer loading={loading} hasMore={hasMore} endText={endText} onRetry={failed ? retry : undefined} />

  return {
    rows,
    total,
    /** The newest answer, with all rows held so far in the place of its own. */
    result: withValue(withValue(pages.at(-1), totalPath, total), dataPath, rows) as Answer,
    args: asked.args,
    loading,
    failed,
    loadMore,
    refresh,
    changeRows,
    setArgs,
    renderFooter,
    /** All that `CommonFlatList` needs to know of the list. */
    listProps: {
      data: rows,
      list: asked.list,
      loading,
      onEndReached: loadMore,
      ListFooterComponent: rows.length || loading || failed ? renderFooter() : null,
    },
  }
}

let count = 0

type PageParam = { pageNo: number; pageSize: number }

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
