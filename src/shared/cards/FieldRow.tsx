import type { ReactNode } from 'react'
import { type DimensionValue, type StyleProp, type TextStyle, View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

export type FieldRowProps = {
  label?: ReactNode
  /** Texts and numbers are set in the row's type; an element stands as it is. */
  value?: ReactNode
  labelWidth?: DimensionValue
  leftStyle?: StyleProp<TextStyle>
  rightStyle?: StyleProp<TextStyle>
  rightNumberOfLines?: number
  onLeftPress?: () => void
  onRightPress?: () => void
}

/** One labelled value of a record: the label at the left, the value at the right edge. */
export function FieldRow({ label, value, labelWidth, rightNumberOfLines, ...props }: FieldRowProps) {
  return (
    <View style={styles.row}>
      <View style={labelWidth ? { width: labelWidth } : styles.labelBox}>
        {pressable(props.onLeftPress, typed(label, [styles.label, props.leftStyle]))}
      </View>
      <View style={styles.value}>
        {pressable(props.onRightPress, typed(value, [styles.valueText, props.rightStyle], rightNumberOfLines))}
      </View>
    </View>
  )
}

const typed = (content: ReactNode, style: StyleProp<TextStyle>, numberOfLines?: number) =>
  typeof content === 'string' || typeof content === 'number' ? (
    <Text style={style} numberOfLines={numberOfLines}>
      {content}
    </Text>
  ) : (
    content
  )

const pressable = (onPress: (() => void) | undefined, content: ReactNode) =>
  onPress ? <Pressable onPress={() => onPress()}>{content}</Pressable> : content

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingVertical: 6 },
  // All that it leaves is the value's: long numbers are not cut.
  labelBox: { flexShrink: 0, maxWidth: '64%', paddingRight: 8 },
  label: { fontSize: 14, lineHeight: 20, color: '$colorTextAssist' },
  value: { flex: 1, alignItems: 'flex-end' },
  valueText: { fontSize: 14, lineHeight: 20, textAlign: 'right', color: '$colorText' },
})

/** How they look where they are drawn as elements. */
export const fieldLabel = styles.label
export const fieldValue = styles.valueText
