import { InteractionManager, ScrollView, type ScrollViewProps } from 'react-native'

// A list draws its next rows at an idle moment, and a browser finds none while somebody scrolls on and on.
InteractionManager.setDeadline(50)

/**
 * The end of a movement is told a moment late. If its page lies under another one by then, a browser says that the
 * list stands at its top, and the list would draw the rows of that place when the page comes back.
 */
export const renderScroller = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    {...props}
    // Not all browsers let keys reach a list without anything to press.
    tabIndex={0}
    onScroll={event => {
      if (event.nativeEvent.layoutMeasurement.height) onScroll?.(event)
    }}
  />
)
