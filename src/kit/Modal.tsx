import { type ReactNode, useState } from 'react'
import {
  type DimensionValue,
  type StyleProp,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { type AlertAction, AlertBox, type AlertBoxProps } from './AlertBox'
import { boxNone } from './boxNone'
import { Icon } from './Icon'
import { useKitLocale } from './kitLocale'
import { type Entrance, Overlay } from './layers/Overlay'
import { showOverlay } from './layers/showOverlay'
import { Pressable } from './Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { useInsets } from './useInsets'

type ModalProps = {
  /** The dialog is controlled: only this prop shows and hides it. */
  visible?: boolean
  /** Shows a sheet at one edge of the window instead of a centred box. */
  popup?: boolean
  placement?: 'bottom' | 'top' | 'left' | 'right'
  /** For questions: stray taps cannot answer them. */
  mustRead?: boolean
  /** `false` covers only the surrounding view instead of the page. */
  portal?: boolean
  /** Shows a title, a remark and buttons. */
  alert?: boolean
  title?: ReactNode
  remark?: ReactNode
  actions?: readonly AlertAction[]
  /** Does not dim the page. */
  transparent?: boolean
  /** Whether a press on the mask calls `onClose`. */
  maskClosable?: boolean
  /** Shows a close button above the content of a centred box. */
  closable?: boolean
  onClose?: () => void
  /** Accessible name. */
  label?: string
  height?: DimensionValue
  animation?: Entrance
  maskStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof modalStyles>
  children?: ReactNode
}

/** A declarative dialog. `Modal.alert`, `Modal.prompt` and `Modal.open` show one from code. */
export function Modal({ visible = false, popup, placement = 'bottom', maskClosable = true, onClose, ...props }: ModalProps) {
  const texts = useKitLocale('Modal')
  const styles = overrideStyles(modalStyles, props.styles)

  if (props.alert && !popup) {
    const { title = texts.title, remark = texts.remark, height, animation, maskStyle, style, children } = props
    const actions = props.actions ?? defaultActions(texts)
    const look = { height, animation, maskStyle, style }
    return (
      <AlertBox {...{ visible, title, remark, actions, maskClosable, ...look }} close={onClose ?? noop}>
        {children}
      </AlertBox>
    )
  }
  return (
    <Overlay
      visible={visible}
      label={props.label ?? (typeof props.title === 'string' ? props.title : undefined)}
      portal={props.portal}
      mustRead={props.mustRead}
      opacity={props.transparent ? 0 : 0.7}
      height={props.height}
      animation={props.animation ?? (popup ? 'slideInUp' : 'fadeIn')}
      style={props.maskStyle}
      onPress={maskClosable ? onClose : undefined}
      onDismiss={onClose}
    >
      <ModalFrame style={!popup && styles.normalWrap}>
        <View style={[popup ? [styles.popup, edges[placement]] : edges.box, props.style]}>
          {props.closable && !popup && (
            <Pressable label={texts.close} style={styles.close} onPress={onClose}>
              <Icon type="close" />
            </Pressable>
          )}
          {props.children}
        </View>
      </ModalFrame>
    </Overlay>
  )
}

/** Sheets use the whole window, boxes only the safe area. */
function ModalFrame({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const { top, bottom } = useInsets()
  return <View style={[edges.window, style && [style, { paddingTop: top, paddingBottom: bottom }], boxNone]}>{children}</View>
}

type AlertOptions = Partial<Omit<AlertBoxProps, 'visible' | 'portal' | 'close'>>

/** Shows an alert and returns a function that closes it. Each button has to call the `close` it receives. */
Modal.alert = (options: AlertOptions) => {
  const { title = '警报标题', remark = options.title === undefined ? '警报文字内容说明' : undefined } = options
  const actions = options.actions ?? defaultActions({ cancel: '取消', confirm: '确定' })
  return showOverlay((visible, close) => <AlertBox {...options} {...{ visible, close, title, remark, actions }} portal={false} />)
}

type PromptOptions = Omit<AlertOptions, 'children'> & {
  /** The names of the inputs. `placeholder` lists their placeholders in the same order. */
  input?: readonly string[]
  placeholder?: readonly string[]
  inputStyle?: StyleProp<TextStyle>
}

/** An alert with text inputs. Its buttons receive the typed texts, without the inputs that were never edited. */
Modal.prompt = ({ input = [], placeholder = [], inputStyle, ...options }: PromptOptions) => {
  const values: Record<string, string> = {}
  const fields = input.map((name, index) => (
    <PromptInput
      key={name}
      style={inputStyle}
      aria-label={placeholder[index] ?? name}
      placeholder={placeholder[index]}
      autoFocus={index === 0}
      onChangeText={text => {
        values[name] = text
      }}
      onSubmitEditing={() => options.actions?.find(action => action.confirm)?.onPress?.(close, { ...values })}
    />
  ))
  const close = Modal.alert({ ...options, children: fields, values })
  return close
}

function PromptInput({ style, ...props }: TextInputProps) {
  const [isFocused, setFocused] = useState(false)
  return (
    <TextInput
      {...props}
      placeholderTextColor="#C2C2C2"
      allowFontScaling={false}
      style={[modalStyles.input, isFocused && modalStyles.inputFocused, style]}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
    />
  )
}

type OpenOptions = {
  /** Renders the content, which may call `close`. */
  render: (close: () => void) => ReactNode
  maskClosable?: boolean
  /** Accessible name. */
  label?: string
  height?: DimensionValue
  animation?: Entrance
  maskStyle?: StyleProp<ViewStyle>
  openStyle?: StyleProp<ViewStyle>
}

/** Shows any content in the middle of the window and returns a function that closes it. */
Modal.open = ({ render, maskClosable, maskStyle, openStyle, ...options }: OpenOptions) =>
  showOverlay((visible, close) => (
    <Overlay
      {...options}
      visible={visible}
      portal={false}
      style={[modalStyles.normalWrap, maskStyle]}
      onPress={maskClosable ? close : undefined}
      onDismiss={close}
    >
      <View style={openStyle}>{render(close)}</View>
    </Overlay>
  ))

const defaultActions = ({ cancel, confirm }: { cancel: string; confirm: string }): AlertAction[] => [
  { text: cancel, cancel: true, onPress: close => close() },
  { text: confirm, confirm: true, onPress: close => close() },
]

const noop = () => {}

const modalStyles = createStyle({
  popup: { position: 'absolute', backgroundColor: '$white' },
  normalWrap: { alignItems: 'center', justifyContent: 'center' },
  close: { alignSelf: 'flex-end' },
  input: {
    width: '98%',
    height: 40,
    marginTop: 12,
    paddingLeft: 12,
    alignSelf: 'center',
    borderWidth: 1,
    borderRadius: 3,
    borderColor: '#ddd',
    fontSize: 14,
    color: '$colorText',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  inputFocused: { borderColor: '$color_primary' },
})

const edges = createStyle({
  window: { flex: 1 },
  /** The keyboard may leave little room. */
  box: { flexShrink: 1 },
  left: { left: 0, height: '100%' },
  right: { right: 0, height: '100%' },
  top: { top: 0, width: '100%' },
  bottom: { bottom: 0, width: '100%' },
})
