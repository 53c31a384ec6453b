import { type ReactNode, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { focusInput } from '@/kit/Input/focusInput'
import { Input, type InputProps } from '@/kit/Input/Input'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import { normalizeMobile } from '@/vocabulary/phoneNumbers'
import type { ControlProps, TextKind } from './entries'
import { FormRow } from './FormRow'
import { latinCode } from './keyboards'

type Props = ControlProps<string | number> & {
  kind?: TextKind | 'number' | 'smsCode'
  input?: InputProps
  unit?: string
  before?: ReactNode
  extra?: ReactNode
  onEnter?: () => void
}

/** A row with a single-line text field. Passwords can be made visible. */
export function TextRow({ kind = 'text', label, isRequired, hint, value, onChange, ...props }: Props) {
  const { input, unit, before, extra, onEnter } = props
  const field = useRef<TextInput>(null)
  const [isHidden, setHidden] = useState(true)
  const isPassword = kind === 'password'
  const eye = (
    <Pressable label={isHidden ? '显示密码' : '隐藏密码'} style={styles.eye} onPress={() => setHidden(!isHidden)}>
      <Icon type={isHidden ? 'hidden' : 'visible'} style={styles.icon} />
    </Pressable>
  )
  return (
    <FormRow label={label} isRequired={isRequired} onPress={() => focusInput(field.current)}>
      <Input
        ref={field}
        accessibilityLabel={label || hint}
        placeholder={hint}
        alignment="left"
        styles={{ label: styles.before }}
        secureTextEntry={isPassword ? isHidden : undefined}
        extra={isPassword ? eye : unit ? <Text style={styles.unit}>{unit}</Text> : extra}
        {...inputOf[kind]}
        {...input}
        value={value}
        onChange={onChange}
        onSubmitEditing={onEnter}
        style={styles.field}
        inputStyle={[styles.input, input?.disabled && styles.fixed]}
      >
        {before}
      </Input>
    </FormRow>
  )
}

/** Keyboard and autofill settings by kind. */
const inputOf: Record<NonNullable<Props['kind']>, InputProps> = {
  text: {},
  number: { keyboardType: 'decimal-pad' },
  phone: { tidy: normalizeMobile, keyboardType: 'phone-pad', autoComplete: 'tel' },
  captcha: { ...latinCode, maxLength: 5, autoComplete: 'off' },
  smsCode: { maxLength: 6, keyboardType: 'number-pad', autoComplete: 'one-time-code' },
  password: { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'current-password' },
}

const styles = createStyle({
  field: { padding: 0, backgroundColor: 'transparent' },
  // As high as the row, to enlarge the touch target.
  input: { height: 48, fontSize: 14, color: '$colorText', backgroundColor: 'transparent' },
  fixed: { color: '$colorTextNote' },
  before: { width: 'auto', marginRight: 12 },
  unit: texts.body,
  eye: { width: 44, height: 44, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
  icon: { color: '$colorIconBase' },
})
