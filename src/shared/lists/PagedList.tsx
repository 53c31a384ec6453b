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
  /** For what stands outside the list: a button in the page's header, a dialog. */
  ref?: Ref<ListHandle<Row>>
  /** Asked for one page of what the query describes. */
  getData: (query: Query & PageQuery) => Promise<Paged<Row> | undefined>
  /** Another query is another list, which begins at its top. */
  query: Query & PageQuery
  /** What the user has narrowed it down by. With one, an empty list only says that nothing answers to it. */
  filter?: NoInfer<Partial<Query>>
  renderItem: (row: Row, list: ListHandle<Row>, index: number) => ReactElement
  /** Tells rows without an `id` apart. */
  keyOf?: (row: Row) => Key
  /** Other rows are passed over: what the mall cannot filter by. */
  keep?: (row: Row) => boolean
  /** Scrolls with the rows, and stands there without any. */
  header?: ReactElement
  emptyLabel: string
  /** Said in its place where there is a filter. */
  nothingFound?: string
  emptyImage?: ImageProps['source']
  /** The way on from an empty list. */
  emptyAction?: { label: string; press: () => void }
  endText?: string
  /** Its cards begin with a picture: so does their outline while they load. */
  hasPictures?: boolean
  /** Rows side by side. */
  columns?: number
  /** False: what is held stays as it is when the page is shown again. */
  isOnShow?: boolean
}

export type ListHandle<Row> = {
  /** Reads the list anew and keeps its place. */
  refresh: () => Promise<void>
  /** Lays newer knowledge of single rows over those held. */
  changeRows: (change: (row: Row) => Row) => Promise<void>
}

/** A page's list of records, read page by page and again whenever the page is shown. */
export function PagedList<Row, Query extends object>({
  query,
  filter,
  nothingFound = '没有符合条件的记录',
  ...props
}: PagedListProps<Row, Query>) {
  const isFiltered = Object.values(filter ?? {}).some(condition => condition !== undefined && condition !== '')
  const asked = { ...query, ...filter }
  const empty = isFiltered ? { emptyLabel: nothingFound, emptyAction: undefined } : {}
  return <Records key={JSON.stringify(asked)} {...props} {...empty} query={asked} />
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

  const nothing = loading ? (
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
      ListEmptyComponent={nothing}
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
