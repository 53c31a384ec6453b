import { cloneElement, type ElementType, isValidElement, type ReactElement, type ReactNode, use } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { ControlledTextInput } from '@/kit/Input/ControlledTextInput'
import { InputItem, type InputItemProps } from '@/kit/Input/InputItem'
import { textOf } from '@/kit/Input/useTextEntry'
import { ListItem, type ListItemProps } from '@/kit/List/ListItem'
import { DatePicker } from '@/kit/Picker/DatePicker'
import { Picker } from '@/kit/Picker/Picker'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { type FieldBinding, FieldForm, type FieldRule } from './FieldForm'
import { FormContext, type LabelAlign } from './formContext'

export type FormFieldDescriptor = FieldBinding & {
  /** A string gets an asterisk if the field is required. An element is rendered as it is. */
  label?: ReactNode
  labelAlign?: LabelAlign
  labelStyle?: StyleProp<TextStyle>
  labelTextStyle?: StyleProp<TextStyle>
  /** "custom" is for an `element` that binds itself to the form. */
  type?: 'field' | 'custom'
  /** Picker, DatePicker, or any control with `value` and `onChange`. Defaults to a text input. */
  element?: ElementType | ReactElement
  required?: boolean
  /** Props of the control. */
  fieldProps?: FieldProps
  listItemProps?: Partial<ListItemProps>
  listItemStyle?: StyleProp<ViewStyle>
  lineWrapStyle?: StyleProp<ViewStyle>
  listItemExtraStyle?: StyleProp<TextStyle>
  styles?: StyleOverrides<typeof sheet>
  /** In `Form.Fields`: hides the field, which keeps its value and rules. */
  hide?: boolean
  /** In `Form.Fields`: style of the grid cell. */
  style?: StyleProp<ViewStyle>
}

type FieldProps = Omit<InputItemProps, 'value' | 'onChange' | 'children'> & {
  value?: unknown
  onChange?(value: unknown): void
  children?: ReactNode
  [option: string]: unknown
}

/** One row of a form: a label and its control. */
export function FormField(props: FormFieldDescriptor) {
  const { label, labelStyle, labelTextStyle, type = 'field', element, required, fieldProps = {}, ...rest } = props
  const { labelAlign, listItemProps, listItemStyle, lineWrapStyle, listItemExtraStyle, styles: overrides, ...binding } = rest
  const form = use(FormContext)
  const styles = overrideStyles(sheet, overrides)
  const name = typeof label === 'string' ? label : '此项'
  // Controls ask the user to choose (请选择), text inputs to fill in (请填写).
  const requiredRule = { required: true, message: element ? `请选择${name}` : undefined }
  const needsNoRequiredRule = binding.rules?.some(isRequired) || !required || type === 'custom'
  const rules = [...(binding.rules ?? []), ...(needsNoRequiredRule ? [] : [requiredRule])]
  const isInline = (labelAlign ?? form.labelAlign ?? 'inline') === 'inline'

  const labelView =
    typeof label === 'string' ? (
      <Text style={[styles.labelText, fieldProps.inline === false && styles.aboveArea, labelStyle, labelTextStyle]}>
        {label}
        {rules.some(isRequired) && <Text style={styles.required}>*</Text>}
      </Text>
    ) : (
      label
    )

  if (type === 'custom') {
    if (!isValidElement(element)) return null
    const given = { label: isInline ? label : null, rules: binding.rules, required, fieldProps, name: binding.name, type }
    return (
      <>
        {!isInline && labelView}
        {cloneElement(element, given)}
      </>
    )
  }

  const renderControl = (control: Control, errors: string[] = []) => {
    const value = control.value === undefined ? fieldProps.value : control.value
    const handleChange = (next: unknown) => {
      control.onChange?.(next)
      fieldProps.onChange?.(next)
      form.onEdit?.()
    }

    if (!element) {
      const error = form.errorNoticeType === 'inline-text' ? errors[0] : undefined
      return isInline ? (
        <InputItem
          accessibilityLabel={typeof label === 'string' ? label : undefined}
          message={error}
          {...fieldProps}
          type={error ? 'error' : 'normal'}
          style={[fieldProps.rows && fieldProps.rows > 1 ? styles.area : styles.inputRow, fieldProps.style]}
          styles={{ ...inputStyles, ...fieldProps.styles }}
          value={textOf(value)}
          onChange={handleChange}
        >
          {labelView}
        </InputItem>
      ) : (
        <ControlledTextInput
          accessibilityLabel={typeof label === 'string' ? label : undefined}
          {...fieldProps}
          styles={undefined}
          style={[styles.textInput, !fieldProps.multiline && styles.oneLine, fieldProps.style]}
          value={value}
          onChange={handleChange}
        />
      )
    }

    const row = (extra?: ReactNode) => (
      <ListItem
        {...listItemProps}
        extra={extra}
        lineWrapStyle={[styles.listItemLine, lineWrapStyle, listItemProps?.lineWrapStyle]}
        style={[styles.item, listItemStyle, listItemProps?.style]}
        extraStyle={[styles.extra, isFilled(value) && styles.filled, listItemExtraStyle, listItemProps?.extraStyle]}
      >
        {isInline && labelView}
      </ListItem>
    )
    if (element === Picker || element === DatePicker) {
      const Chooser: ElementType = element
      return (
        <Chooser title={typeof label === 'string' ? label : undefined} {...fieldProps} value={value} onConfirm={handleChange}>
          {fieldProps.children ?? row()}
        </Chooser>
      )
    }
    if (isValidElement(element)) return row(element)
    const Element: ElementType = element
    return row(
      <Element
        label={isInline ? label : null}
        rules={rules}
        required={required}
        name={binding.name}
        {...fieldProps}
        checked={value}
        value={value}
        onChange={handleChange}
      />,
    )
  }

  return (
    <>
      {!isInline && labelView}
      {binding.name === undefined ? (
        renderControl({})
      ) : (
        <FieldForm.Field {...binding} rules={rules} messageVariables={{ name }}>
          {(control, meta) => renderControl(control, meta.errors)}
        </FieldForm.Field>
      )}
    </>
  )
}

type Control = { value?: unknown; onChange?: (value: unknown) => void }

const isRequired = (rule: FieldRule) => 'required' in rule && rule.required === true

const isFilled = (value: unknown) => (Array.isArray(value) ? value.length > 0 : value != null && value !== '')

/** The list around the rows already provides the inset. */
const inputStyles = { countText: { right: 0 } }

const sheet = createStyle({
  labelText: {
    fontSize: '$form_builder_label_font_size',
    lineHeight: 22,
    color: '$form_builder_label_color',
  },
  aboveArea: { marginBottom: 8 },
  required: { fontSize: '$form_builder_require_font_size', color: '$color_primary' },
  item: { paddingLeft: '$form_builder_input_padding' },
  listItemLine: { borderBottomWidth: 0, paddingRight: '$form_builder_input_padding' },
  extra: {
    marginLeft: '$form_builder_extra_margin_left',
    fontSize: '$form_builder_extra_font_size',
    color: '$colorTextPlaceholder',
    maxWidth: '70%',
  },
  filled: { color: '$form_input_color' },
  inputRow: { paddingHorizontal: 0, minHeight: '$form_builder_height' },
  area: { paddingHorizontal: 0 },
  textInput: {
    padding: '$form_builder_text_input_padding',
    backgroundColor: '$form_builder_text_input_background_color',
  },
  oneLine: { minHeight: 44 },
})
