import type { Ref } from 'react'
import { View, type ViewProps } from 'react-native'

export type BoxProps = Pick<ViewProps, 'style' | 'children' | 'testID' | 'aria-hidden'> & {
  inert?: boolean
  ref?: Ref<View & HTMLDivElement>
}

/** A purely visual View, without layout events or gestures. */
export const Box: React.ComponentType<BoxProps> = View
