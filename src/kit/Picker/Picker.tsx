import { cloneElement, Fragment, isValidElement, type ReactNode, useState } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { containerPressProps } from '@/kit/containerPressProps'
import { useKitLocale } from '@/kit/kitLocale'
import { type Entrance, Overlay } from '@/kit/layers/Overlay'
import { Pressable } from '@/kit/Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { useStableValues } from '@/kit/useStableValues'
import { useSyncedState } from '@/kit/useSyncedState'
import { PlimPickerView } from './PlimPickerView'
import { completeValues, type PickerSource, type PickerValue, resultOf } from './pickerOptions'

export type PickerProps = PickerSource & {
  value?: readonly PickerValue[]
  visible?: boolean
  title?: ReactNode
  cancelText?: string
  confirmText?: string
  titleStyle?: StyleProp<TextStyle>
  cancelStyle?: StyleProp<TextStyle>
  confirmStyle?: StyleProp<TextStyle>
  overlayStyle?: StyleProp<ViewStyle>
  animation?: Entrance
  /** The trigger shows the choice, but does not open the sheet. */
  disabled?: boolean
  /** Whether a press on the mask closes the sheet. */
  maskClosable?: boolean
  autoCloseAfterConfirm?: boolean
  /** Text of the trigger, regardless of the choice. */
  extra?: ReactNode
  /** Text of the trigger while nothing is chosen. */
  placeholder?: string
  /** The trigger: one element that renders the `extra` it receives and calls its `onPress`. */
  children?: ReactNode
  /** Called while the wheels are being turned. */
  onChange?: (values: PickerValue[]) => void
  onConfirm?: (values: PickerValue[], close: () => void) => void
  onCancel?: () => void
  /** For wheels that depend on each other: corrects the values and returns the columns that go with them. */
  arrange?: (values: readonly PickerValue[]) => { data: PickerSource['data']; values: PickerValue[] }
  styles?: StyleOverrides<typeof sheet>
  locale?: { cancel?: string; confirm?: string }
}

/** A wheel picker in a bottom sheet. */
export function Picker({ children, visible = false, autoCloseAfterConfirm = true, ...props }: PickerProps) {
  const [isOpen, setOpen] = useSyncedState(visible)
  const [chosen, choose] = useSyncedState(useStableValues(props.value))
  const close = () => setOpen(false)
  const cancel = () => {
    close()
    props.onCancel?.()
  }
  const confirm = (values: PickerValue[]) => {
    if (autoCloseAfterConfirm) close()
    choose(values)
    props.onConfirm?.(values, close)
  }

  return (
    <>
      <Trigger {...props} result={resultOf(props, chosen)} onOpen={() => setOpen(true)}>
        {children}
      </Trigger>
      <Overlay
        visible={isOpen}
        label={typeof props.title === 'string' ? props.title : '请选择'}
        opacity={0.5}
        animation={props.animation ?? 'fadeInUp'}
        duration={300}
        style={props.overlayStyle}
        onPress={props.maskClosable ? cancel : undefined}
        onDismiss={cancel}
      >
        <Sheet {...props} isOpen={isOpen} value={chosen} onCancel={cancel} onConfirm={confirm} />
      </Overlay>
    </>
  )
}

type SheetProps = Omit<PickerProps, 'onConfirm'> & { isOpen: boolean; onConfirm: (values: PickerValue[]) => void }

function Sheet({ isOpen, value, arrange, onChange, onCancel, onConfirm, title, ...props }: SheetProps) {
  const texts = useKitLocale('Picker', props.locale)
  const styles = overrideStyles(sheet, props.styles)
  const paddingBottom = useInsets().bottom

  // Unconfirmed values are discarded: the sheet always opens with the confirmed ones.
  const [turned, turn] = useState<readonly PickerValue[]>()
  const [wasOpen, setWasOpen] = useState(isOpen)
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen)
    if (isOpen) turn(undefined)
  }

  const place = (values: readonly PickerValue[] = []) =>
    arrange?.(values) ?? { data: props.data, values: completeValues(props, values) }
  const { data, values } = place(turned ?? value)
  const change = (next: PickerValue[]) => {
    const corrected = place(next).values
    turn(corrected)
    onChange?.(corrected)
  }

  return (
    <View style={[styles.pickerFlex, { paddingBottom }]}>
      <View style={styles.pickerOperation}>
        <Pressable style={styles.pickerToolLine} onPress={onCancel}>
          <Text style={[styles.cancelText, props.cancelStyle]}>{props.cancelText ?? texts.cancel}</Text>
        </Pressable>
        {isValidElement(title) ? (
          title
        ) : (
          <Text style={[styles.titleText, props.titleStyle]} numberOfLines={1}>
            {title}
          </Text>
        )}
        <Pressable style={styles.pickerToolLine} onPress={() => onConfirm(values)}>
          <Text style={[styles.sureText, props.confirmStyle]}>{props.confirmText ?? texts.confirm}</Text>
        </Pressable>
      </View>
      <PlimPickerView
        {...props}
        data={data}
        value={values}
        label={typeof title === 'string' ? title : undefined}
        onChange={change}
      />
    </View>
  )
}

type TriggerProps = Pick<PickerProps, 'children' | 'disabled' | 'extra' | 'placeholder'> & { result: string; onOpen: () => void }
type Trigger = { extra?: ReactNode; onPress?: (event?: unknown) => void }

function Trigger({ children, disabled, extra, placeholder, result, onOpen }: TriggerProps) {
  if (!isValidElement<Trigger>(children) || children.type === Fragment) return null
  const own = children.props
  const shown = { extra: extra || result || own.extra || placeholder, result }
  if (disabled) return cloneElement(children, shown)
  const onPress = (event?: unknown) => {
    onOpen()
    own.onPress?.(event)
  }
  // Also opens the sheet for a trigger that does not handle presses.
  return <View {...containerPressProps(onOpen)}>{cloneElement(children, { ...shown, onPress })}</View>
}

const sheet = createStyle({
  pickerFlex: {
    marginTop: 'auto',
    backgroundColor: '$fill_base',
    borderTopLeftRadius: '$picker_border_radius',
    borderTopRightRadius: '$picker_border_radius',
    overflow: 'hidden',
  },
  pickerOperation: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 0.5,
    borderBottomColor: '$colorBorder',
  },
  pickerToolLine: { height: 44, minWidth: 60, paddingHorizontal: 16, justifyContent: 'center' },
  cancelText: { fontSize: 15, lineHeight: 22, color: '$gray' },
  sureText: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: '$color_primary', textAlign: 'right' },
  titleText: { flexShrink: 1, maxWidth: 200, fontSize: 16, lineHeight: 22, fontWeight: '600', color: '$colorText' },
})
