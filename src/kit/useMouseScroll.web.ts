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
      if (vertical || event.deltaX || box.scrollWidth <= box.clientWidth) return
      event.preventDefault()
      box.scrollLeft += event.deltaY
    }
    box.addEventListener('wheel', turn, { passive: false })
    return () => {
      letGo()
      box.removeEventListener('wheel', turn)
    }
  }, [vertical])
}
