import { type ReactElement, type Ref, useImperativeHandle } from 'react'
import type { Paged, PageQuery } from '@/core/operations'
import type { ImageProps } from '@/kit/imageProps'
import { createStyle } from '@/kit/style'
import { Failed, Notice } from '@/shared/page/Notice'
import { CommonFlatList } from './CommonFlatList'
import { ListSkeleton } from './ListSkeleton'
import { usePagination } from './usePagination'

type Key = string | number

export type PagedListProps<Row, Query> = {
  /** For controls outside the list, such as a header button or a dialog. */
  ref?: Ref<ListHandle<Row>>
  getData: (query: Query & PageQuery) => Promise<Paged<Row> | undefined>
  /** A changed query starts a new list at the top. */
  query: Query & PageQuery
  /** The user's filter. If set, an empty list shows `nothingFound`. */
  filter?: NoInfer<Partial<Query>>
  renderItem: (row: Row, list: ListHandle<Row>, index: number) => ReactElement
  /** The key of rows without an `id`. */
  keyOf?: (row: Row) => Key
  /** Filters rows on the client, where the backend cannot. */
  keep?: (row: Row) => boolean
  /** Scrolls with the rows; also shown if there are none. */
  header?: ReactElement
  emptyLabel: string
  /** The empty label when a filter is set. */
  nothingFound?: string
  emptyImage?: ImageProps['source']
  /** A button below the empty label. */
  emptyAction?: { label: string; press: () => void }
  endText?: string
  /** The skeleton has pictures. */
  hasPictures?: boolean
  columns?: number
  /** False: does not refetch when the page is shown again. */
  isOnShow?: boolean
}

export type ListHandle<Row> = {
  /** Refetches and keeps the scroll position. */
  refresh: () => Promise<void>
  /** Updates the rows that `load` returns. They keep their place, even if they no longer match the filter. */
  refetchRows: (load: () => Promise<readonly Row[]>) => Promise<void>
}

/** A paginated list of records that refetches whenever its page is shown. */
export function PagedList<Row, Query extends object>({
  query,
  filter,
  nothingFound = '没有符合条件的记录',
  ...props
}: PagedListProps<Row, Query>) {
  const isFiltered = Object.values(filter ?? {}).some(condition => condition !== undefined && condition !== '')
  const fullQuery = { ...query, ...filter }
  const empty = isFiltered ? { emptyLabel: nothingFound, emptyAction: undefined } : {}
  return <Records key={JSON.stringify(fullQuery)} {...props} {...empty} query={fullQuery} />
}

function Records<Row, Query extends object>({
  ref,
  getData,
  query,
  renderItem,
  keyOf,
  keep,
  header,
  emptyLabel,
  emptyImage,
  emptyAction,
  endText,
  hasPictures,
  columns = 1,
  isOnShow = true,
}: PagedListProps<Row, Query>) {
  const list = usePagination({ getData, initArgs: query, keyOf, keep, isOnShow, endText })
  const { rows, loading, failed, refusal, handle } = list
  useImperativeHandle(ref, () => handle)

  const emptyComponent = loading ? (
    <ListSkeleton hasPictures={hasPictures} />
  ) : failed ? (
    <Failed text={refusal} onRetry={list.refresh} />
  ) : (
    <Notice text={emptyLabel} image={emptyImage} action={emptyAction} />
  )
  return (
    <CommonFlatList
      {...list.listProps}
      loading={false}
      numColumns={columns}
      columnWrapperStyle={columns > 1 && styles.columns}
      style={styles.list}
      contentContainerStyle={styles.content}
      keyExtractor={(row, index) => String(keyOf?.(row) ?? idOf(row) ?? index)}
      renderItem={({ item, index }) => renderItem(item, handle, index)}
      ListHeaderComponent={header}
      ListEmptyComponent={emptyComponent}
      ListFooterComponent={rows.length ? list.renderFooter() : null}
    />
  )
}

const idOf = (row: unknown) => (row as { id?: Key }).id

const styles = createStyle({
  list: { flex: 1 },
  columns: { gap: 8 },
  content: { flexGrow: 1, paddingHorizontal: 12 },
})
