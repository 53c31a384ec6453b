import { type RefObject, useRef } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'
import { useMouseDrag } from './Carousel/useMouseScroll'

type Props = Omit<ScrollViewProps, 'horizontal'> & { ref?: RefObject<ScrollView | null> }

/** A horizontal scroll view that can also be dragged with the mouse. The wheel keeps scrolling the page. */
export function HorizontalScrollView({ ref, ...props }: Props) {
  const own = useRef<ScrollView>(null)
  const view = ref ?? own
  useMouseDrag(view)
  // A tap on an iPhone's status bar scrolls the page up only if no other scroll view on the screen accepts it.
  return <ScrollView showsHorizontalScrollIndicator={false} scrollsToTop={false} {...props} ref={view} horizontal />
}
