import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'

type Props = {
  words: readonly string[]
  onChoose: (word: string) => void
  /** Shown to the right of the title, for example a delete button. */
  extra?: ReactNode
}

/** Recent searches. Pressing one repeats it. */
export function RecentWords({ words, onChoose, extra }: Props) {
  const { formatMessage } = useIntl()
  if (!words.length) return null
  return (
    <>
      <View style={styles.title}>
        <Text style={texts.strong}>{formatMessage({ id: 'order.manage.recentlySearch', defaultMessage: '最近搜索' })}</Text>
        {extra}
      </View>
      <View style={styles.words}>
        {words.map(word => (
          <Pressable key={word} style={styles.word} onPress={() => onChoose(word)}>
            <Text numberOfLines={1} style={styles.wordText}>
              {word}
            </Text>
          </Pressable>
        ))}
      </View>
    </>
  )
}

const styles = createStyle({
  title: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 12 },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  word: {
    maxWidth: '100%',
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: '$colorBackground',
  },
  wordText: { fontSize: 13, color: '$colorText' },
})
