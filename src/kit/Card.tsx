import { isValidElement, type ReactNode } from 'react'
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native'
import { Image } from './Image'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Styled = ViewProps & { styles?: StyleOverrides<typeof sheet> }

/** The white box around a list entry. "column" removes its vertical padding and rounded corners. */
export function Card({ type = 'normal', style, styles: overrides, ...props }: Styled & { type?: 'normal' | 'column' }) {
  const styles = overrideStyles(sheet, overrides)
  return <View {...props} style={[styles.cardWrap, type === 'column' && styles.cardColumnWrap, style]} />
}

type HeaderProps = Styled & {
  title?: ReactNode
  /** An image URL or an element. */
  thumb?: ReactNode
  thumbStyle?: StyleProp<ViewStyle>
  extra?: ReactNode
}

Card.Header = function CardHeader({ title, thumb, thumbStyle, extra, style, styles: overrides, ...props }: HeaderProps) {
  const styles = overrideStyles(sheet, overrides)
  return (
    <View {...props} style={[styles.headerWrap, style]}>
      <View style={styles.headerLeftWrap}>
        {typeof thumb === 'string' ? (
          <Image source={{ uri: thumb }} resizeMode="cover" style={[styles.headerImage, thumbStyle]} />
        ) : (
          thumb
        )}
        {isValidElement(title) ? title : <Text style={styles.headerTitle}>{title}</Text>}
      </View>
      {isValidElement(extra) ? extra : <Text style={styles.headerExtra}>{extra}</Text>}
    </View>
  )
}

Card.Body = function CardBody({ style, styles: overrides, ...props }: Styled) {
  return <View {...props} style={[overrideStyles(sheet, overrides).bodyWrap, style]} />
}

type FooterProps = Styled & { content?: ReactNode; extra?: ReactNode }

Card.Footer = function CardFooter({ content, extra, style, styles: overrides, ...props }: FooterProps) {
  const styles = overrideStyles(sheet, overrides)
  return (
    <View {...props} style={[styles.footerWrap, style]}>
      {isValidElement(content) ? content : <Text style={styles.footerContent}>{content}</Text>}
      {isValidElement(extra) ? extra : <Text style={styles.footerExtra}>{extra}</Text>}
    </View>
  )
}

const sheet = createStyle({
  cardWrap: {
    borderRadius: '$card_border_radius',
    paddingHorizontal: '$card_padding_horizontal',
    paddingVertical: '$card_padding_vertical',
    backgroundColor: '$card_background_color',
  },
  cardColumnWrap: { paddingVertical: 0, borderRadius: 0 },
  headerWrap: { flexDirection: 'row', alignItems: 'center', paddingBottom: '$card_header_padding_bottom' },
  headerLeftWrap: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  headerImage: {
    width: '$card_header_image_size',
    height: '$card_header_image_size',
    borderRadius: '$card_header_image_border_radius',
    marginRight: '$card_header_image_margin_right',
  },
  headerTitle: { flex: 1, color: '$card_header_title_color', fontSize: '$card_header_font_size' },
  headerExtra: { flexShrink: 1, textAlign: 'right', color: '$card_color', fontSize: '$card_header_font_size' },
  bodyWrap: { flexGrow: 1, minHeight: '$card_body_min_height', marginBottom: '$card_body_margin_bottom' },
  footerWrap: { flexDirection: 'row' },
  footerContent: { flex: 1, color: '$card_color', fontSize: '$card_footer_font_size' },
  footerExtra: { textAlign: 'right', color: '$card_color', fontSize: 14 },
})
