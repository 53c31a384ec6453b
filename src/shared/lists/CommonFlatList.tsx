import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { FlatList, type FlatListProps, type ListRenderItem, type ListRenderItemInfo } from 'react-native'
import { isWeb } from '@/platform/flags'
import { ListCell } from './ListCell'
import { renderScroller } from './renderScroller'

type Props<Row> = Omit<FlatListProps<Row>, 'onEndReached'> & {
  ref?: Ref<FlatList<Row>>
  /** Called when the rows do not fill the view, or when the user scrolls near the end. */
  onEndReached?: () => void
  /** Hides the empty component while loading. */
  loading?: boolean
  /** A new value scrolls to the top. */
  list?: unknown
}

/** The virtualized list used by all pages. */
export function CommonFlatList<Row>({
  ref,
  data,
  loading = false,
  list,
  onEndReached,
  onEndReachedThreshold = 0.5,
  onLayout,
  onContentSizeChange,
  onScroll,
  onScrollBeginDrag,
  renderItem,
  ListEmptyComponent,
  ...props
}: Props<Row>) {
  /**
   * The latest measurements, and the content height at which more rows were last requested. A ref, because rendering does
   * not depend on them.
   */
  const seen = useRef({ view: 0, content: 0, offset: 0, movedAt: 0, askedAt: 0 })

  const askForMore = () => {
    const { view, content, offset, movedAt, askedAt } = seen.current
    const isNearEnd = content - view - offset <= view * (onEndReachedThreshold ?? 0)
    const isWanted = movedAt > 0 || content <= view
    // In browsers a covered page has a height of 0.
    if (!view || !content || !data?.length || !isNearEnd || !isWanted || askedAt === content) return
    seen.current.askedAt = content
    onEndReached?.()
  }

  /** A new scroll gesture requests the same page again, because the last request may have failed. */
  const move = () => {
    const now = Date.now()
    if (now - seen.current.movedAt > PAUSE_BETWEEN_MOVEMENTS) seen.current.askedAt = 0
    seen.current.movedAt = now
    askForMore()
  }

  const flatList = useRef<FlatList<Row>>(null)
  useImperativeHandle<FlatList<Row> | null, FlatList<Row> | null>(ref, () => flatList.current)
  useEffect(() => {
    if (seen.current.view) flatList.current?.scrollToOffset({ offset: 0, animated: false })
    Object.assign(seen.current, { offset: 0, movedAt: 0 })
  }, [list])

  // New rows may have the same total height as the old ones, so no size change is reported.
  const count = data?.length ?? 0
  const firstRow = data?.[0]
  useEffect(() => {
    seen.current.askedAt = 0
    const timer = setTimeout(() => askForMore(), TIME_TO_MEASURE)
    return () => clearTimeout(timer)
  }, [count, firstRow])

  return (
    <FlatList
      ref={flatList}
      data={data}
      CellRendererComponent={ListCell}
      renderScrollComponent={renderScroller}
      windowSize={9}
      // About one screen of rows.
      initialNumToRender={Math.ceil(5 / (props.numColumns ?? 1))}
      // Single rows keep scrolling smooth in browsers on slow phones.
      maxToRenderPerBatch={isWeb ? 1 : 10}
      updateCellsBatchingPeriod={isWeb ? 16 : 50}
      renderItem={renderItem && (row => <ListRow {...row} render={renderItem} />)}
      {...props}
      // At the end of the list, wheel and touch events no longer cause scroll events.
      {...{ onWheel: move }}
      onTouchMove={move}
      ListEmptyComponent={loading ? null : ListEmptyComponent}
      scrollEventThrottle={16}
      onScrollBeginDrag={event => {
        move()
        onScrollBeginDrag?.(event)
      }}
      onScroll={event => {
        const { contentOffset, layoutMeasurement } = event.nativeEvent
        const isMoved = contentOffset.y !== seen.current.offset
        // Ignore the event's content height: it may be older than the latest rows.
        Object.assign(seen.current, { offset: contentOffset.y, view: layoutMeasurement.height })
        if (isMoved) move()
        onScroll?.(event)
      }}
      onLayout={event => {
        seen.current.view = event.nativeEvent.layout.height
        askForMore()
        onLayout?.(event)
      }}
      onContentSizeChange={(width, height) => {
        seen.current.content = height
        askForMore()
        onContentSizeChange?.(width, height)
      }}
    />
  )
}

/** Memoizes rows, because the list re-renders all of them while scrolling. */
function ListRow<Item>({ render, item, index, separators }: ListRenderItemInfo<Item> & { render: ListRenderItem<Item> }) {
  'use memo'
  return render({ item, index, separators })
}

/** Milliseconds. */
const PAUSE_BETWEEN_MOVEMENTS = 200
const TIME_TO_MEASURE = 150
