import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { type DimensionValue, ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { boxNone } from './boxNone'
import { type Entrance, Overlay } from './layers/Overlay'
import { Pressable } from './Pressable'
import { createStyle } from './style'
import { Text } from './Text'

/** One button of an alert. `close` closes the alert; `values` holds the texts of a prompt, keyed by input name. */
export type AlertAction = {
  text: string
  /** Shown in grey. Escape and the Android back button trigger it too. */
  cancel?: boolean
  /** Shown in the theme colour. */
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
  /** A plain list of actions, without a header. */
  operation?: boolean
  /** Replaces the buttons. */
  render?: () => ReactNode
  /** Rendered below the remark. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  maskStyle?: StyleProp<ViewStyle>
  height?: DimensionValue
  animation?: Entrance
  portal?: boolean
  close: () => void
  /** Whether a press on the mask closes it. */
  maskClosable?: boolean
  /** Called after the alert was closed without a button. */
  onClose?: () => void
  /** The texts typed into a prompt. */
  values?: Record<string, string>
}

/** A centred dialog with a title, a remark and buttons. */
export function AlertBox({
  title,
  remark,
  actions,
  operation,
  direction = operation ? 'column' : 'row',
  ...props
}: AlertBoxProps) {
  const press = (action: AlertAction) => action.onPress?.(props.close, { ...props.values })
  const dismiss = () => {
    props.close()
    props.onClose?.()
  }
  // An alert opened from code counts as cancelled when its page unmounts.
  const isFromCode = props.portal === false
  const cancelOnUnmount = useEffectEvent(() => {
    const cancelAction = actions.find(action => action.cancel)
    if (isFromCode && props.visible && cancelAction) press(cancelAction)
  })
  useEffect(() => () => cancelOnUnmount(), [])
  // Escape and the back button press the cancel button, or the only button, so that code awaiting an answer gets one.
  const escapeAction =
    actions.find(action => action.cancel) ?? (actions.length === 1 && !props.maskClosable ? actions[0] : undefined)
  return (
    <Overlay
      mustRead
      visible={props.visible}
      portal={props.portal}
      label={typeof title === 'string' ? title : undefined}
      height={props.height}
      offset={styles.layer}
      animation={props.animation}
      style={props.maskStyle}
      onPress={props.maskClosable ? dismiss : undefined}
      onDismiss={() => (escapeAction ? press(escapeAction) : dismiss())}
    >
      <View style={[styles.center, boxNone]}>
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
  // Above the loading overlay of a page that awaits the answer.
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
