import { isValidElement, type ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Props = {
  header?: ReactNode
  type?: 'card' | 'divider'
  children?: ReactNode
  styles?: StyleOverrides<typeof sheet>
}

/** A titled block of read-only label and value rows. */
export function FromDetail({ type = 'divider', children, ...props }: Props) {
  const styles = overrideStyles(sheet, props.styles)
  const isCard = type === 'card'
  const title = isValidElement(props.header) ? (
    props.header
  ) : (
    <Text style={isCard ? styles.titleCard : styles.titleDivider}>{props.header}</Text>
  )
  return (
    <View style={[styles.wrapper, isCard ? styles.cardWrap : styles.dividerWrap]}>
      {isCard && !('header' in props) ? (
        <View style={styles.cardNoTitle} />
      ) : (
        <View style={isCard ? styles.cardTitle : styles.dividerTitle}>{title}</View>
      )}
      <View style={styles.content}>{children}</View>
    </View>
  )
}

type ItemProps = {
  title?: ReactNode
  content?: ReactNode
  /** Puts the content beside its label instead of below it. */
  inline?: boolean
  style?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
}

FromDetail.Item = function FormDetailItem({ title, content, inline = true, style, labelStyle, contentStyle }: ItemProps) {
  return (
    <View style={[sheet.itemWrap, { flexDirection: inline ? 'row' : 'column' }, style]}>
      <View style={[inline && sheet.itemLabel, labelStyle]}>{title}</View>
      <View style={[inline && sheet.itemContent, contentStyle]}>{content}</View>
    </View>
  )
}

const sheet = createStyle({
  wrapper: { width: '100%' },
  dividerWrap: { marginVertical: 8, borderRadius: 8, backgroundColor: '$white' },
  cardWrap: {},
  dividerTitle: {
    height: 44,
    paddingHorizontal: 12,
    justifyContent: 'center',
    borderBottomWidth: 0.5,
    borderBottomColor: '$colorBorder',
  },
  cardTitle: { height: 32, paddingHorizontal: 12, justifyContent: 'center' },
  cardNoTitle: { height: 12 },
  titleDivider: { fontSize: 14, color: '$colorText' },
  titleCard: { fontSize: 12, color: '$colorGrayText' },
  content: { paddingVertical: 8, paddingHorizontal: 12, borderRadius: 8, backgroundColor: '$white' },
  itemWrap: { alignItems: 'flex-start' },
  itemLabel: { flex: 1, marginRight: 24 },
  itemContent: { flex: 4 },
})
