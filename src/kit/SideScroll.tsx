import { type RefObject, useRef } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'
import { useMouseDrag } from './Carousel/useMouseScroll'

type Props = Omit<ScrollViewProps, 'horizontal'> & { ref?: RefObject<ScrollView | null> }

/** A row that goes on sideways: a finger moves it, and so does a mouse that drags it. The wheel stays with the page. */
export function SideScroll({ ref, ...props }: Props) {
  const own = useRef<ScrollView>(null)
  const view = ref ?? own
  useMouseDrag(view)
  return <ScrollView showsHorizontalScrollIndicator={false} {...props} ref={view} horizontal />
}
