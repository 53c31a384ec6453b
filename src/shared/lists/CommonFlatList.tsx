import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { FlatList, type FlatListProps, type ListRenderItem, type ListRenderItemInfo } from 'react-native'
import { isWeb } from '@/platform/flags'
import { ListCell } from './ListCell'
import { renderScroller } from './renderScroller'

type Props<Row> = Omit<FlatListProps<Row>, 'onEndReached'> & {
  ref?: Ref<FlatList<Row>>
  /** More rows are wanted: those here do not fill the view, or the user has come near the end. */
  onEndReached?: () => void
  /** An empty list is not called empty while it loads. */
  loading?: boolean
  /** Another value means another list, which begins at its top. */
  list?: unknown
}

/** The virtualised list of the client's pages. */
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
  /** What the platform has told last, and the height of the content for which more was asked. Nothing drawn depends on it. */
  const seen = useRef({ view: 0, content: 0, offset: 0, movedAt: 0, askedAt: 0 })

  const askForMore = () => {
    const { view, content, offset, movedAt, askedAt } = seen.current
    const isNearEnd = content - view - offset <= view * (onEndReachedThreshold ?? 0)
    const isWanted = movedAt > 0 || content <= view
    // While the page lies under another one, a browser says that nothing has a height.
    if (!view || !content || !data?.length || !isNearEnd || !isWanted || askedAt === content) return
    seen.current.askedAt = content
    onEndReached?.()
  }

  /** A new movement asks again at the same end: the page it asked for before may have failed. */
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

  // Other rows may happen to be as high as the former ones, and then no change of size is told.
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
      // As many as a phone shows. It counts rows, not what stands in them.
      initialNumToRender={Math.ceil(5 / (props.numColumns ?? 1))}
      // In browsers a few at a time, so that scrolling goes on.
      maxToRenderPerBatch={isWeb ? 2 : 10}
      updateCellsBatchingPeriod={isWeb ? 16 : 50}
      renderItem={renderItem && (row => <ListRow {...row} render={renderItem} />)}
      {...props}
      // At the very end a mouse wheel turns, and a finger moves, without scrolling anything.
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
        // The height of the content would be that of before the latest rows, where these came meanwhile.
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

/** The list draws all its rows anew while it scrolls; one that shows the same record in the same way ends here. */
function ListRow<Item>({ render, item, index, separators }: ListRenderItemInfo<Item> & { render: ListRenderItem<Item> }) {
  'use memo'
  return render({ item, index, separators })
}

/** Milliseconds. */
const PAUSE_BETWEEN_MOVEMENTS = 200
const TIME_TO_MEASURE = 150
