import { use, useEffect, useRef, useState } from 'react'
import { type CellRendererProps, View, type ViewStyle } from 'react-native'
import { WhileNear } from '@/kit/layers/WhileNear'
import { drawInTurn } from './inTurn.web'
import { ListPlace } from './ListPlace.web'

/**
 * The box of one row. While its page lies under another one a browser says that it has no height; the list would
 * believe that, shrink, and lose its place.
 *
 * A list adds ten rows at once, which holds up the finger that scrolls. So their boxes come first, and what stands in them comes
 * a few rows at a time.
 */
export function ListCell<Row>({ style, onLayout, children, cellKey, index, item: _, ...props }: CellRendererProps<Row>) {
  const place = use(ListPlace)
  const box = useRef<View>(null)
  const [isDrawn, setDrawn] = useState(() => index < FIRST_ROWS && place.isAtTop)
  useEffect(() => (isDrawn ? undefined : drawInTurn({ box: box.current as unknown as Element, draw: () => setDrawn(true) })), [])

  return (
    <WhileNear>
      <View
        {...props}
        ref={box}
        style={[style, onItsOwn, !isDrawn && { height: place.heights.get(cellKey) ?? place.heights.get(LATEST) ?? 100 }]}
        onLayout={event => {
          const { height } = event.nativeEvent.layout
          if (!height) return
          if (isDrawn) for (const key of [cellKey, LATEST]) place.heights.set(key, height)
          onLayout?.(event)
        }}
      >
        {isDrawn && children}
      </View>
    </WhileNear>
  )
}

/** As many as a phone shows. */
const FIRST_ROWS = 5
const LATEST = ''

/** Of a row that comes or changes, the browser paints nothing else anew. */
const onItsOwn = { contain: 'layout paint style' } as ViewStyle
