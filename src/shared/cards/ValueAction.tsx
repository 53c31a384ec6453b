import { View } from 'react-native'
import { defineMessage, type Translatable, useTranslate } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { PlimClipboard } from './PlimClipboard'

type Props = {
  value?: string
  /** Wraps long values instead of truncating them. */
  isWhole?: boolean
  /** The button's label, such as "查看". Without `onPress` the button copies the value. */
  action?: Translatable
  onPress?: () => void
}

/** A value with a button next to it. */
export function ValueAction({ value, isWhole, action = copy, onPress }: Props) {
  const translate = useTranslate()
  const word = <Text style={styles.action}>{translate(action)}</Text>
  return (
    <View style={styles.row}>
      <Text numberOfLines={isWhole ? undefined : 1} ellipsizeMode="tail" style={styles.value}>
        {value || '-'}
      </Text>
      {!!value && (
        <>
          <View style={styles.rule} />
          {onPress ? (
            <Pressable label={`${translate(action)} ${value}`} style={styles.press} onPress={onPress}>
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

const copy = defineMessage({ id: 'trade.order.Replication', defaultMessage: '复制' })

const styles = createStyle({
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  value: { flexShrink: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: '$colorText' },
  rule: { width: 1, height: 12, marginHorizontal: 8, backgroundColor: '$colorBorder' },
  // Enlarges the touch target without making the row higher.
  press: { marginVertical: -2, paddingVertical: 2 },
  action: { fontSize: 14, lineHeight: 20, color: '$primaryColor' },
})
