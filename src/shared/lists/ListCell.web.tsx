import { type CellRendererProps, View } from 'react-native'
import { WhileNear } from '@/kit/layers/WhileNear'

/**
 * The box of one row. While its page lies under another one a browser says that it has no height; the list would
 * believe that, shrink, and lose its place.
 */
export function ListCell<Row>({ onLayout, children, cellKey: _, index: __, item: ___, ...props }: CellRendererProps<Row>) {
  return (
    <WhileNear>
      <View
        {...props}
        onLayout={event => {
          if (event.nativeEvent.layout.height) onLayout?.(event)
        }}
      >
        {children}
      </View>
    </WhileNear>
  )
}
