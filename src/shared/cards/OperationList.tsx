import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { isIOS } from '@/platform/flags'
import { Icon } from '@/shared/pictures/Icon'
import { FieldRow } from './FieldRow'

type Props = {
  title?: ReactNode
  /** The record's state, to the right of the title. */
  rightContent?: ReactNode
  rightContentStyle?: StyleProp<TextStyle>
  titleStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  onPress?: () => void
  children?: ReactNode
}

/** A record in a list: title, state and `OperationList.Item` rows. */
export function OperationList({ title = '', rightContent, rightContentStyle, titleStyle, style, onPress, children }: Props) {
  const content = (
    <>
      <View style={styles.header}>
        <Text numberOfLines={1} style={[styles.title, titleStyle]}>
          {title}
        </Text>
        {!!rightContent && (
          <Text numberOfLines={1} style={[styles.state, rightContentStyle]}>
            {rightContent}
          </Text>
        )}
        {onPress && <Icon type="right" size={12} color={themes.$colorTextNote} />}
      </View>
      {children}
    </>
  )
  return onPress ? (
    <Pressable
      accessibilityRole="link"
      // On iOS an accessible card hides the buttons inside it from VoiceOver.
      accessible={!isIOS}
      style={[styles.card, style]}
      onPress={() => onPress()}
    >
      {content}
    </Pressable>
  ) : (
    <View style={[styles.card, style]}>{content}</View>
  )
}

OperationList.Item = function OperationListItem({ title, value }: { title?: ReactNode; value?: ReactNode }) {
  return <FieldRow label={title} value={value} />
}

const styles = createStyle({
  card: {
    marginTop: 10,
    marginHorizontal: 10,
    paddingTop: 6,
    paddingHorizontal: 12,
    paddingBottom: 8,
    borderRadius: 8,
    backgroundColor: '$white',
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 35 },
  // A long title must not push the state out of view.
  title: { ...texts.title, flex: 1 },
  state: { flexShrink: 0, fontSize: 14, lineHeight: 20, color: '$colorTextNote' },
})
