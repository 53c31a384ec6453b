import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import type { StyleOverrides } from '@/kit/style'
import type { radioStyles } from './RadioMark'

/** Props shared by `Radio` and `Radio.RadioItem`. */
export type RadioProps<T = unknown> = {
  checked?: boolean
  defaultChecked?: boolean
  /** Passed to `onChange`. Defaults to the label. */
  value?: T
  /** Called on every press, even if the radio is already selected. */
  onChange?: (value: T) => void
  disabled?: boolean
  /** Position of the mark relative to the label. */
  position?: 'left' | 'right'
  checkedIconColor?: string
  unCheckIconColor?: string
  iconSize?: number
  /** The label. */
  children?: ReactNode
  /** Accessible name, for a radio without text. */
  label?: string
  textStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof radioStyles>
}
