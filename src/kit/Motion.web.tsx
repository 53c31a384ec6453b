import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import type { MotionProps } from './Motion'

/** Uses the Web Animations API, which keeps the animation library out of the initial bundle. */
export function Motion({ visible, duration, x = 0, y = 0, fades = true, ...props }: MotionProps) {
  const box = useRef<View>(null)
  useLayoutEffect(() => {
    const element = box.current
    // Browsers without `animate` show and hide the content immediately.
    if (!(element instanceof HTMLElement) || !element.animate) return
    const offset = { opacity: fades ? 0 : 1, transform: `translate(${x}px, ${y}px)` }
    const easing = 'cubic-bezier(0.2, 0.8, 0.2, 1)'
    if (visible) element.animate([offset, {}], { duration, easing })
    else element.animate([{}, offset], { duration: duration / 2, easing, fill: 'forwards' })
  }, [visible])
  return <View ref={box} {...props} />
}
