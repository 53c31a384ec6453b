import type { StyleProp, TextStyle } from 'react-native'
import { Text } from '@/kit/Text'
import { type DictOption, labelOf } from '@/vocabulary/dictionary'

type Props = {
  /** Labels and colours by code. */
  states: Record<string, DictOption>
  code?: string
  style?: StyleProp<TextStyle>
}

/** The label of a state in its colour; "-" for unknown codes. */
export function StatusText({ states, code, style }: Props) {
  const color = states[code ?? '']?.color
  return <Text style={[style, !!color && { color }]}>{labelOf(states, code)}</Text>
}
