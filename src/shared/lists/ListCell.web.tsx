import { type CellRendererProps, View, type ViewStyle } from 'react-native'
import { WhileNear } from '@/kit/layers/WhileNear'

/**
 * The box of one row. While its page lies under another one a browser says that it has no height; the list would
 * believe that, shrink, and lose its place.
 */
export function ListCell<Row>({ style, onLayout, children, cellKey: _, index: __, item: ___, ...props }: CellRendererProps<Row>) {
  return (
    <WhileNear>
      <View
        {...props}
        style={[style, onItsOwn]}
        onLayout={event => {
          if (event.nativeEvent.layout.height) onLayout?.(event)
        }}
      >
        {children}
      </View>
    </WhileNear>
  )
}

/** Of a row that comes or changes, the browser paints nothing else anew. */
const onItsOwn = { contain: 'layout paint style' } as ViewStyle
