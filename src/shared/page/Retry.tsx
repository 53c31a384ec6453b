import type { StyleProp, TextStyle } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'

type Props = { onPress: () => unknown; style?: StyleProp<TextStyle> }

/** Stands in a line where something did not load, a price say, and asks for it again. A whole page or sheet takes `Failed`. */
export function Retry({ onPress, style }: Props) {
  const { formatMessage } = useIntl()
  return (
    <Pressable onPress={() => void onPress()}>
      <Text style={[styles.text, style]}>{formatMessage({ id: 'common.list.retry', defaultMessage: '加载失败，点击重试' })}</Text>
    </Pressable>
  )
}

const styles = createStyle({ text: { ...texts.detail, color: '$primaryColor' } })
