import { use } from 'react'
import type { TextStyle } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth } from '@/kit/screen'
import { Text } from '@/kit/Text'
import { allSides } from '@/kit/touchArea'
import { isAndroid } from '@/platform/flags'
import type { WidgetProps } from '../designTypes'

type Config = {
  content?: string
  fontSize?: number
  /** A multiple of the font size. */
  lineHeight?: number
  fontWeight?: number | string
  textAlign?: TextStyle['textAlign']
  color?: string
  backgroundColor?: string
  link?: string
}

export function DesignText({ designContext, gotoPage }: WidgetProps<Config>) {
  const { formatMessage } = useIntl()
  const { content, fontSize = 16, lineHeight = 1, fontWeight = 400, textAlign = 'left', link } = designContext
  const size = (fontSize * use(ScreenWidth)) / 375
  const text = (
    <Text
      style={[
        {
          fontSize: size,
          lineHeight: size * lineHeight,
          fontWeight: `${fontWeight}` as TextStyle['fontWeight'],
          textAlign,
          color: content ? (designContext.color ?? '#000') : '#ccc',
          backgroundColor: designContext.backgroundColor,
        },
        isAndroid && {
          includeFontPadding: false,
          textAlignVertical: 'center',
          paddingBottom: ((lineHeight - 1) * size) / 2,
        },
      ]}
    >
      {content || formatMessage({ id: 'design.text.contentEmptyTip', defaultMessage: '请输入一段文字' })}
    </Text>
  )
  if (!link) return text
  return (
    <Pressable accessibilityRole="link" neighbours={allSides} onPress={() => gotoPage(link)}>
      {text}
    </Pressable>
  )
}
