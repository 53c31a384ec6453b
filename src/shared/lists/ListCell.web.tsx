import { type CellRendererProps, View } from 'react-native'
import { UnmountWhenFar } from '@/kit/layers/UnmountWhenFar'

/**
 * The wrapper of a list row. Browsers report a height of 0 while the page is covered; the list must ignore that to keep its
 * scroll position.
 */
export function ListCell<Row>({ onLayout, children, cellKey: _, index: __, item: ___, ...props }: CellRendererProps<Row>) {
  return (
    <UnmountWhenFar>
      <View
        {...props}
        onLayout={event => {
          if (event.nativeEvent.layout.height) onLayout?.(event)
        }}
      >
        {children}
      </View>
    </UnmountWhenFar>
  )
}
