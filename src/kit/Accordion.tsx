import { Children, cloneElement, isValidElement, type ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon } from './Icon'
import { Pressable } from './Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Props = {
  /** Indexes of the open panels. */
  activeSections?: number[] | null
  /** Called with the indexes to open: the pressed panel, or none. */
  onChange?: (sections: number[]) => void
  /** `Accordion.Panel` elements. */
  children?: ReactNode
}

/** A controlled accordion: pressing a panel opens it and closes the others. */
export function Accordion({ activeSections, onChange, children }: Props) {
  const open = Array.isArray(activeSections) ? activeSections : []
  return Children.toArray(children).map((panel, index) =>
    isValidElement<PanelProps>(panel)
      ? cloneElement(panel, { active: open.includes(index), onChange: active => onChange?.(active ? [index] : []) })
      : panel,
  )
}

type PanelProps = {
  header?: ReactNode
  /** The body, mounted only while the panel is open. */
  children?: ReactNode
  textStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
  /** Set by `Accordion`. */
  active?: boolean
  onChange?: (active: boolean) => void
}

Accordion.Panel = function AccordionPanel({
  header,
  children,
  textStyle,
  style,
  active = false,
  onChange,
  ...props
}: PanelProps) {
  const styles = overrideStyles(sheet, props.styles)
  return (
    <View style={[styles.container, style]}>
      <Pressable aria-expanded={active} style={[styles.header, active && styles.line]} onPress={() => onChange?.(!active)}>
        {isValidElement(header) ? header : <Text style={[styles.headerText, textStyle]}>{header}</Text>}
        <Icon type={active ? 'up' : 'down'} size={20} />
      </Pressable>
      {active &&
        (typeof children === 'string' ? (
          <View style={styles.content}>
            <Text style={styles.contentText}>{children}</Text>
          </View>
        ) : (
          children
        ))}
    </View>
  )
}

const sheet = createStyle({
  container: { paddingHorizontal: 12, backgroundColor: '$fill_base' },
  line: { borderBottomWidth: 0.5, borderBottomColor: '$according_border_color_base' },
  header: {
    height: '$according_line_height',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  headerText: { color: '$color_text_base', fontSize: '$font_size_base' },
  content: { paddingVertical: '$v_spacing_md' },
  contentText: {
    fontSize: '$according_content_text_font_size',
    color: '$according_content_text_color',
    lineHeight: 22,
  },
})
