import { type Ref, useState } from 'react'
import { InteractionManager, ScrollView, type ScrollViewProps } from 'react-native'
import { drawInTurn } from './inTurn.web'
import { ListPlace } from './ListPlace.web'

// A list adds rows at an idle moment, and a browser finds none while somebody scrolls on and on.
InteractionManager.runAfterInteractions = task => {
  const cancel = drawInTurn({ draw: task as () => void })
  return { cancel } as ReturnType<typeof InteractionManager.runAfterInteractions>
}

export const renderScroller = (props: ScrollViewProps) => <Scroller {...props} />

/**
 * The end of a movement is told a moment late. If its page lies under another one by then, a browser says that the
 * list stands at its top, and the list would draw the rows of that place when the page comes back.
 */
function Scroller({ onScroll, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const [place] = useState(() => ({ isAtTop: true, heights: new Map<string, number>() }))
  return (
    <ListPlace value={place}>
      <ScrollView
        {...props}
        // Not all browsers let keys reach a list without anything to press.
        tabIndex={0}
        // To the list each step costs as much as a row.
        scrollEventThrottle={100}
        onScroll={event => {
          const { contentOffset, layoutMeasurement } = event.nativeEvent
          if (!layoutMeasurement.height) return
          place.isAtTop = contentOffset.y <= 0
          onScroll?.(event)
        }}
      />
    </ListPlace>
  )
}
