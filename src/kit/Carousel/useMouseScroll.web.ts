import { type RefObject, useEffect } from 'react'
import type { ScrollView } from 'react-native'
import { dragScroll } from './dragScroll.web'

type View = RefObject<ScrollView | null>

export function useMouseDrag(view: View, vertical = false) {
  useEffect(() => {
    const box = boxOf(view)
    return box && dragScroll(box, { vertical })
  }, [vertical])
}

/** Like `useMouseDrag`, but a vertical wheel scrolls the row sideways as well. */
export function useMouseScroll(view: View, vertical = false) {
  useMouseDrag(view, vertical)
  useEffect(() => {
    const box = boxOf(view)
    if (!box || vertical) return
    const turn = (event: WheelEvent) => {
      if (event.deltaX) return
      const before = box.scrollLeft
      box.scrollLeft += event.deltaY
      // At either end of the row, the wheel scrolls the page.
      if (box.scrollLeft !== before) event.preventDefault()
    }
    box.addEventListener('wheel', turn, { passive: false })
    return () => box.removeEventListener('wheel', turn)
  }, [vertical])
}

function boxOf(view: View) {
  const box: unknown = view.current?.getScrollableNode()
  return box instanceof HTMLElement ? box : undefined
}
