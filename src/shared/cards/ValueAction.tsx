import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { PlimClipboard } from './PlimClipboard'

type Props = {
  value?: string
  /** What `onPress` does: "查看". Without them the value can be copied. */
  action?: string
  onPress?: () => void
}

/** A value of a detail card with something to do about it. */
export function ValueAction({ value, action = '复制', onPress }: Props) {
  const word = <Text style={styles.action}>{action}</Text>
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} ellipsizeMode="tail" style={styles.value}>
        {value || '-'}
      </Text>
      {!!value && (
        <>
          <View style={styles.rule} />
          {onPress ? (
            <Pressable label={`${action} ${value}`} onPress={onPress}>
              {word}
            </Pressable>
          ) : (
            <PlimClipboard text={value}>{word}</PlimClipboard>
          )}
        </>
      )}
    </View>
  )
}

const styles = createStyle({
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  value: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: '$colorText' },
  rule: { width: 1, height: 12, marginHorizontal: 8, backgroundColor: '$colorBorder' },
  action: { fontSize: 14, lineHeight: 20, color: '$primaryColor' },
})
