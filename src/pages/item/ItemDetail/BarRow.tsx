import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Icon } from '@/shared/pictures/Icon'

type Props = {
  label: string
  /** Strings are truncated to one line. */
  children?: ReactNode
  /** Separator above the row. */
  hasLine?: boolean
  onPress?: () => void
}

/** Row with a label and its current value. A press changes the value. */
export function BarRow({ label, children, hasLine, onPress }: Props) {
  const content = (
    <>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.value}>
        {typeof children === 'string' ? (
          <Text numberOfLines={1} style={styles.text}>
            {children}
          </Text>
        ) : (
          children
        )}
      </View>
      {onPress && <Icon type="right" size={16} color={themes.$colorGrayText} />}
    </>
  )
  return (
    <>
      {hasLine && <View style={styles.line} />}
      {onPress ? (
        <Pressable style={styles.row} onPress={onPress}>
          {content}
        </Pressable>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
    </>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 12, paddingVertical: 11 },
  line: { height: 1, marginLeft: 64, marginRight: 12, backgroundColor: '$lightGrayBorder' },
  label: { alignSelf: 'flex-start', width: 52, fontSize: 14, lineHeight: 22, color: '$colorTextNote' },
  value: { flex: 1, minWidth: 0, marginRight: 8, gap: 4 },
  text: { fontSize: 14, lineHeight: 22, color: '$colorText' },
})
