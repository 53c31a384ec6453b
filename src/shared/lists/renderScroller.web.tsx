import { InteractionManager, ScrollView, type ScrollViewProps } from 'react-native'

// The list renders further rows when the browser is idle. Without a deadline that never happens during continuous scrolling.
InteractionManager.setDeadline(50)

/**
 * Scroll-end events arrive late. If the page has been covered in the meantime, browsers report offset 0, and the list would
 * render the wrong rows when the page returns.
 */
export const renderScroller = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    {...props}
    // Some browsers cannot focus a list without focusable content, so keys would not scroll it.
    tabIndex={0}
    onScroll={event => {
      if (event.nativeEvent.layoutMeasurement.height) onScroll?.(event)
    }}
  />
)
