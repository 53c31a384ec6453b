import type { StyleProp, TextStyle } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'

type Props = { onPress: () => unknown; style?: StyleProp<TextStyle> }

/** An inline retry button for a part that failed to load, such as a price. For a whole page or sheet use `Failed`. */
export function Retry({ onPress, style }: Props) {
  const { formatMessage } = useIntl()
  return (
    <Pressable onPress={() => void onPress()}>
      <Text style={[styles.text, style]}>{formatMessage({ id: 'common.list.retry', defaultMessage: '加载失败，点击重试' })}</Text>
    </Pressable>
  )
}

const styles = createStyle({ text: { ...texts.detail, color: '$primaryColor' } })
