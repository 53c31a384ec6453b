import type { View } from 'react-native'

/** In steps of a tenth, because a view that enters from above shows its top edge last. */
const threshold = Array.from({ length: 11 }, (_, step) => step / 10)

export function watchView(view: View, onSeen: (time: number) => void) {
  const observer = new IntersectionObserver(
    entries => {
      const seen = entries.some(
        ({ isIntersecting, boundingClientRect: { top } }) => isIntersecting && top > 0 && top < innerHeight,
      )
      if (!seen) return
      observer.disconnect()
      onSeen(Date.now())
    },
    { threshold },
  )
  // In browsers, a view is a DOM element.
  if (view instanceof Element) observer.observe(view)
  return () => observer.disconnect()
}
