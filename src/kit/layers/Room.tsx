import { use, useLayoutEffect, useRef, useState } from 'react'
import { View, type ViewProps } from 'react-native'
import { PageDepth } from './PageDepth'

/**
 * A box that lets its content go while the page lies far below, and keeps its height. For content that only draws what it is
 * given: what somebody has typed or chosen inside would be lost.
 */
export function Room({ style, children, ...props }: ViewProps) {
  const isFar = use(PageDepth) !== 'near'
  const box = useRef<View>(null)
  const [height, keepHeight] = useState<number>()
  useLayoutEffect(() => {
    if (isFar) box.current?.measure((_x, _y, _width, height) => keepHeight(height))
    else keepHeight(undefined)
  }, [isFar])
  const isEmpty = isFar && height !== undefined
  return (
    <View {...props} ref={box} collapsable={false} style={[style, isEmpty && { height }]}>
      {!isEmpty && children}
    </View>
  )
}
