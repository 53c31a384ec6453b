import { use, useLayoutEffect, useRef, useState } from 'react'
import { View, type ViewProps } from 'react-native'
import { PageDepth } from './PageDepth'

/**
 * Unmounts its content while the page lies deep in the stack, and keeps the height. Only for stateless content: text typed or
 * options selected inside would be lost.
 */
export function PlaceholderWhenFar({ style, children, ...props }: ViewProps) {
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
