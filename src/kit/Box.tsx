import type { Ref } from 'react'
import { View, type ViewProps } from 'react-native'

export type BoxProps = Pick<ViewProps, 'style' | 'children' | 'testID' | 'aria-hidden'> & {
  inert?: boolean
  ref?: Ref<View & HTMLDivElement>
}

/** A box that only draws: nothing in it is measured or follows a finger by itself. */
export const Box: React.ComponentType<BoxProps> = View
