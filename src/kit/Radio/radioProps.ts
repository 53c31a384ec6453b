import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import type { StyleOverrides } from '@/kit/style'
import type { radioStyles } from './RadioMark'

/** A radio, whichever way it is drawn. */
export type RadioProps<T = unknown> = {
  checked?: boolean
  defaultChecked?: boolean
  /** What a press reports; the label when there is none. */
  value?: T
  /** Called on every press, also on the radio already chosen. */
  onChange?: (value: T) => void
  disabled?: boolean
  /** Where the mark stands: after the label, or before it. */
  position?: 'left' | 'right'
  checkedIconColor?: string
  unCheckIconColor?: string
  iconSize?: number
  /** The label. */
  children?: ReactNode
  /** Its name for screen readers, where no text inside says it. */
  label?: string
  textStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof radioStyles>
}
