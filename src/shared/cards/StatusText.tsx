import type { StyleProp, TextStyle } from 'react-native'
import { Text } from '@/kit/Text'
import { type DictOption, labelOf } from '@/vocabulary/dictionary'

type Props = {
  /** The states, by code. */
  states: Record<string, DictOption>
  code?: string
  style?: StyleProp<TextStyle>
}

/** A state in its word and colour; "-" for one that the client does not know. */
export function StatusText({ states, code, style }: Props) {
  const color = states[code ?? '']?.color
  return <Text style={[style, !!color && { color }]}>{labelOf(states, code)}</Text>
}
