import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { type DimensionValue, ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { type Entrance, Overlay } from './layers/Overlay'
import { letThrough } from './letThrough'
import { Pressable } from './Pressable'
import { createStyle } from './style'
import { Text } from './Text'

/** One button of an alert. `close` takes the alert away; `values` are the texts typed into a prompt, by input name. */
export type AlertAction = {
  text: string
  /** In grey; also what Escape and the phone's back key do. */
  cancel?: boolean
  /** In the theme's colour. */
  confirm?: boolean
  style?: StyleProp<TextStyle>
  onPress?: (close: () => void, values: Record<string, string>) => void
}

export type AlertBoxProps = {
  visible: boolean
  title?: ReactNode
  remark?: ReactNode
  actions: readonly AlertAction[]
  /** "column" stacks the buttons. */
  direction?: 'row' | 'column'
  /** Only a list of things to do, without a header. */
  operation?: boolean
  /** Drawn in place of the buttons. */
  render?: () => ReactNode
  /** Under the remark. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  maskStyle?: StyleProp<ViewStyle>
  height?: DimensionValue
  animation?: Entrance
  portal?: boolean
  close: () => void
  /** Whether a press beside the box closes it. */
  maskClosable?: boolean
  /** Runs after it has been closed without a button. */
  onClose?: () => void
  /** Of a prompt. */
  values?: Record<string, string>
}

/** A title, a remark and buttons in the middle of the window. */
export function AlertBox({
  title,
  remark,
  actions,
  operation,
  direction = operation ? 'column' : 'row',
  ...props
}: AlertBoxProps) {
  const press = (action: AlertAction) => action.onPress?.(props.close, { ...props.values })
  const leave = () => {
    props.close()
    props.onClose?.()
  }
  // What code has asked and goes with its page has been answered with no.
  const isAsked = props.portal === false
  const abandon = useEffectEvent(() => {
    const no = actions.find(action => action.cancel)
    if (isAsked && props.visible && no) press(no)
  })
  useEffect(() => () => abandon(), [])
  // Escape and the back key answer for whoever waits for one: they cancel, or take note of what has only one button.
  const wayOut = actions.find(action => action.cancel) ?? (actions.length === 1 && !props.maskClosable ? actions[0] : undefined)
  return (
    <Overlay
      visible={props.visible}
      portal={props.portal}
      label={typeof title === 'string' ? title : undefined}
      height={props.height}
      offset={styles.layer}
      animation={props.animation}
      style={props.maskStyle}
      onPress={props.maskClosable ? leave : undefined}
      onDismiss={() => (wayOut ? press(wayOut) : leave())}
    >
      <View style={[styles.center, letThrough]}>
        <View style={[styles.box, props.style]}>
          {!operation && (
            <ScrollView style={styles.scroll} contentContainerStyle={styles.header} keyboardShouldPersistTaps="handled">
              {typeof title === 'string' ? (
                <Text style={styles.title} accessibilityRole="header">
                  {title}
                </Text>
              ) : (
                title
              )}
              {remark && <Text style={styles.remark}>{remark}</Text>}
              {props.children}
            </ScrollView>
          )}
          {props.render?.() ?? (
            <View style={[styles.actions, operation && styles.operations, { flexDirection: direction }]}>
              {actions.map((action, index) => (
                <Pressable
                  key={index}
                  style={[
                    direction === 'row' && styles.share,
                    index < actions.length - 1 && (direction === 'row' ? styles.lineBeside : styles.lineBelow),
                  ]}
                  pressedStyle={styles.pressed}
                  onPress={() => press(action)}
                >
                  <Text
                    style={[
                      styles.action,
                      action.confirm && styles.confirm,
                      action.cancel && styles.cancel,
                      operation && styles.operation,
                      action.style,
                    ]}
                  >
                    {action.text}
                  </Text>
                </Pressable>
              ))}
            </View>
          )}
        </View>
      </View>
    </Overlay>
  )
}

const line = StyleSheet.hairlineWidth
const styles = createStyle({
  // Above the busy box of a page that waits for the answer.
  layer: { zIndex: 31 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: '$modal_alert_container_width',
    maxHeight: '80%',
    overflow: 'hidden',
    borderRadius: '$modal_alert_container_border_radius',
    backgroundColor: '$modal_alert_container_fill',
  },
  scroll: { flexGrow: 0 },
  header: { paddingTop: '$modal_alert_header_margin_top', paddingHorizontal: '$modal_alert_header_padding_horizontal' },
  title: {
    color: '$modal_alert_title_font_color',
    fontSize: '$modal_alert_title_font_size',
    lineHeight: '$modal_alert_title_line_height',
    fontWeight: 'bold',
    textAlign: 'center',
  },
  remark: {
    marginTop: '$modal_alert_remark_margin_top',
    color: '$modal_alert_remark_font_color',
    fontSize: '$modal_alert_remark_font_size',
    lineHeight: '$modal_alert_remark_line_height',
    textAlign: 'center',
  },
  actions: { marginTop: 20, borderTopWidth: line, borderColor: '$colorBorder' },
  operations: { marginTop: 0, borderTopWidth: 0 },
  share: { flex: 1 },
  lineBeside: { borderRightWidth: line, borderColor: '$colorBorder' },
  lineBelow: { borderBottomWidth: line, borderColor: '$colorBorder' },
  pressed: { backgroundColor: '$lightGrayBackground' },
  action: { paddingVertical: 12, paddingHorizontal: 16, color: '$colorText', fontSize: 16, textAlign: 'center' },
  confirm: { color: '$color_primary', fontWeight: 'bold' },
  cancel: { color: '$modal_alert_cancel_font_color' },
  operation: { textAlign: 'left' },
})
