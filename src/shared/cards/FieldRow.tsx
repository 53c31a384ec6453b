import type { ReactNode } from 'react'
import { type DimensionValue, type StyleProp, type TextStyle, View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

export type FieldRowProps = {
  label?: ReactNode
  /** Strings and numbers get the row's text style; elements are rendered unchanged. */
  value?: ReactNode
  labelWidth?: DimensionValue
  leftStyle?: StyleProp<TextStyle>
  rightStyle?: StyleProp<TextStyle>
  rightNumberOfLines?: number
  onLeftPress?: () => void
  onRightPress?: () => void
}

/** A labelled value: the label on the left, the value right-aligned. */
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
  // The value gets all remaining space, so that long numbers are not cut off.
  labelBox: { flexShrink: 0, maxWidth: '64%', paddingRight: 8 },
  label: { fontSize: 14, lineHeight: 20, color: '$colorTextAssist' },
  value: { flex: 1, alignItems: 'flex-end' },
  valueText: { fontSize: 14, lineHeight: 20, textAlign: 'right', color: '$colorText' },
})

/** Text styles for labels and values that are passed as elements. */
export const fieldLabel = styles.label
export const fieldValue = styles.valueText
