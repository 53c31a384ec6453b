import { isValidElement, type ReactElement, type ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Avatar } from '@/kit/Avatar'
import { Icon } from '@/kit/Icon'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'

export type TimeLineItemProps = {
  /** Left of the line, usually the time. */
  leftSide?: ReactNode
  leftSideStyle?: StyleProp<ViewStyle>
  /** Replaces the default mark. */
  icon?: ReactElement
  /** Highlights the event. */
  current?: boolean
  name?: ReactNode
  /** A picture's address, or an element. */
  avatar?: ReactNode
  /** Shown to the right of the name. */
  extra?: ReactNode
  content?: ReactNode
  /** Shown below the content. */
  operation?: ReactNode
  /** Set by `TimeLine`: omits the line above the first or below the last event. */
  first?: boolean
  last?: boolean
  styles?: StyleOverrides<typeof sheet>
}

export function TimeLineItem({
  current = false,
  first = false,
  last = false,
  leftSide,
  leftSideStyle,
  icon,
  name,
  avatar,
  extra,
  content,
  operation,
  ...props
}: TimeLineItemProps) {
  const styles = overrideStyles(sheet, props.styles)
  return (
    <View style={styles.item}>
      <View style={[styles.left, leftSideStyle]}>
        {isValidElement(leftSide) ? leftSide : <Text style={styles.leftText}>{leftSide}</Text>}
      </View>
      <View style={styles.marks}>
        {current ? (
          <View style={styles.now}>{icon ?? <Icon type="now" size={16} />}</View>
        ) : (
          <View style={styles.past}>
            {!first && <View style={styles.lineBefore} />}
            {icon ?? <Icon type="past" size={8} color="#E5E5E5" />}
          </View>
        )}
        {!last && <View style={styles.line} />}
      </View>
      <View style={styles.right}>
        {!!(avatar || name || extra) && (
          <View style={styles.head}>
            {typeof avatar === 'string' ? <Avatar src={avatar} size={24} /> : avatar}
            <Text style={[styles.name, !!avatar && styles.afterAvatar]}>{name}</Text>
            <Text style={styles.extra}>{extra}</Text>
          </View>
        )}
        {isValidElement(content)
          ? content
          : !!content && <Text style={[styles.content, current && styles.currentContent]}>{content}</Text>}
        {operation}
      </View>
    </View>
  )
}

const sheet = createStyle({
  item: { flexDirection: 'row' },
  left: { width: '15%', marginRight: 8 },
  leftText: { fontSize: 12, lineHeight: 24, color: '$colorTextAssist' },
  marks: { width: 16, alignItems: 'center' },
  now: { marginTop: 5 },
  past: { width: 16, height: 8, marginTop: 8, alignItems: 'center' },
  lineBefore: { position: 'absolute', bottom: 8, width: 1, height: 11, backgroundColor: '$colorBorder' },
  line: { flex: 1, width: 1, backgroundColor: '$colorBorder' },
  right: { flex: 1, minHeight: 24, marginLeft: 8, paddingBottom: 16 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 24 },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: '$colorText' },
  afterAvatar: { marginLeft: 8 },
  extra: { fontSize: 14, lineHeight: 20, color: '$statusBasic' },
  content: { marginTop: 2, fontSize: 14, lineHeight: 20, color: '$colorTextAssist' },
  currentContent: { color: '$colorText' },
})
