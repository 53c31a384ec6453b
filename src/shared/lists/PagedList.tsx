import type { ReactElement } from 'react'
import type { Paged, PageQuery } from '@/core/request'
import type { ImageProps } from '@/kit/imageProps'
import { createStyle } from '@/kit/style'
import { Empty } from '@/shared/page/Empty'
import { CommonFlatList } from './CommonFlatList'
import { ListSkeleton } from './ListSkeleton'
import { usePagination } from './usePagination'

type Props<Row, Query> = {
  /** Asked for one page of what the query describes. */
  getData: (query: Query & PageQuery) => Promise<Paged<Row>>
  /** Another query is another list, which begins at its top. */
  query: Query
  renderItem: (row: Row, list: ListHandle<Row>) => ReactElement
  emptyLabel: string
  emptyImage?: ImageProps['source']
  endText?: string
  /** Its cards begin with a picture: so does their outline while they load. */
  hasPictures?: boolean
}

export type ListHandle<Row> = {
  /** Reads the list anew and keeps its place. */
  refresh: () => Promise<void>
  /** Lays newer knowledge of single rows over those held. */
  changeRows: (change: (row: Row) => Row) => Promise<void>
}

/** A page's list of records, read page by page and again whenever the page is shown. */
export function PagedList<Row extends { id: number | string }, Query extends object>(props: Props<Row, Query>) {
  return <Records key={JSON.stringify(props.query)} {...props} />
}

function Records<Row extends { id: number | string }, Query extends object>({
  getData,
  query,
  renderItem,
  emptyLabel,
  emptyImage,
  endText,
  hasPictures,
}: Props<Row, Query>) {
  const list = usePagination({ getData, initArgs: query as Query & PageQuery, isOnShow: true, endText })
  if (list.loading && !list.rows.length) {
    return <ListSkeleton hasPictures={hasPictures} />
  }
  return (
    <CommonFlatList
      {...list.listProps}
      style={styles.list}
      contentContainerStyle={styles.content}
      keyExtractor={row => String(row.id)}
      renderItem={({ item }) => renderItem(item, list)}
      ListEmptyComponent={
        list.failed ? null : <Empty emptyLabel={emptyLabel} imgOpt={{ img: emptyImage, width: 160, height: 160 }} />
      }
    />
  )
}

const styles = createStyle({
  list: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: 12 },
})
