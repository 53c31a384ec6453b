import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { FlatList, type FlatListProps, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'

type Props<Row> = Omit<FlatListProps<Row>, 'onEndReached'> & {
  ref?: Ref<FlatList<Row>>
  /** More rows are wanted: the rows do not fill the view, or the user has scrolled near the end. */
  onEndReached?: () => void
  /** An empty list is not called empty while it loads. */
  loading?: boolean
  /** Another value means another list, which begins at its top. */
  list?: unknown
}

/** The virtualised list of the client's pages. */
export function CommonFlatList<Row>({
  data,
  ref,
  loading = false,
  list,
  onEndReached,
  onEndReachedThreshold = 0.5,
  onLayout,
  onContentSizeChange,
  onScroll,
  ListEmptyComponent,
  ...props
}: Props<Row>) {
  // Sizes and events come from the platform; nothing drawn depends on them.
  const seen = useRef({ view: 0, content: 0, offset: 0, scrolledAt: 0, askedAt: 0 })

  const askForMore = () => {
    const { view, content, offset, scrolledAt, askedAt } = seen.current
    const isNearEnd = content - view - offset <= view * (onEndReachedThreshold ?? 0)
    const isWanted = scrolledAt > 0 || content <= view
    if (!view || !data?.length || !isNearEnd || !isWanted || askedAt === content) return
    seen.current.askedAt = content
    onEndReached?.()
  }

  const scrolled = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent
    const now = Date.now()
    // A new movement asks again at the same end: the page it asked for before may have failed.
    if (now - seen.current.scrolledAt > PAUSE_BETWEEN_SCROLLS) seen.current.askedAt = 0
    if (contentOffset.y !== seen.current.offset) seen.current.scrolledAt = now
    Object.assign(seen.current, { offset: contentOffset.y, content: contentSize.height, view: layoutMeasurement.height })
    askForMore()
    onScroll?.(event)
  }

  const flatList = useRef<FlatList<Row>>(null)
  useImperativeHandle<FlatList<Row> | null, FlatList<Row> | null>(ref, () => flatList.current)
  useEffect(() => {
    if (seen.current.offset) flatList.current?.scrollToOffset({ offset: 0, animated: false })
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
      {...props}
      ListEmptyComponent={loading ? null : ListEmptyComponent}
      scrollEventThrottle={16}
      onScroll={scrolled}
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

/** Milliseconds. */
const PAUSE_BETWEEN_SCROLLS = 200
const TIME_TO_MEASURE = 150
