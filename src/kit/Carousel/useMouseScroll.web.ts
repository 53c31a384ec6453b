import { type RefObject, useEffect } from 'react'
import type { ScrollView } from 'react-native'
import { dragScroll } from './dragScroll.web'

/** Lets a mouse move a scrolling row: by dragging it, and by a wheel that only turns up and down. */
export function useMouseScroll(view: RefObject<ScrollView | null>, vertical = false) {
  useEffect(() => {
    const box: unknown = view.current?.getScrollableNode()
    if (!(box instanceof HTMLElement)) return
    const letGo = dragScroll(box, { vertical })
    const turn = (event: WheelEvent) => {
      if (vertical || event.deltaX) return
      const before = box.scrollLeft
      box.scrollLeft += event.deltaY
      // At its end the row leaves the wheel to the page.
      if (box.scrollLeft !== before) event.preventDefault()
    }
    box.addEventListener('wheel', turn, { passive: false })
    return () => {
      letGo()
      box.removeEventListener('wheel', turn)
    }
  }, [vertical])
}
