// biome-ignore-all lint/suspicious/noTemplateCurlyInString: the form library fills these in.
// Its successor, @rc-component/form, needs a MessageChannel, which React Native does not provide.
import LibraryForm, {
  Field,
  FieldContext,
  type FormInstance,
  type FormProps,
  FormProvider,
  List,
  useForm,
  useWatch,
} from 'rc-field-form'
import type { StoreValue, ValidateErrorEntity, ValidateMessages } from 'rc-field-form/es/interface'
import type { ReactNode, Ref } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { provideToOverlays } from '@/kit/createContext'
import { ControlledTextInput, type ControlledTextInputProps } from '@/kit/Input/ControlledTextInput'

provideToOverlays(FieldContext)

/** Holds the values, rules and errors of a form. */
export type FormStore = FormInstance
export type FieldName = string | number | (string | number)[]
export type FieldRule = NonNullable<FieldBinding['rules']>[number]
export type FieldBinding = Omit<Parameters<typeof Field>[0], 'name' | 'children'> & { name?: FieldName }
export type FormFailure = ValidateErrorEntity
export type FormValues = Record<string, StoreValue>

type Props = Pick<
  FormProps,
  'form' | 'initialValues' | 'onFinish' | 'onFinishFailed' | 'onFieldsChange' | 'onValuesChange' | 'validateMessages'
> & { ref?: Ref<FormStore>; children?: ReactNode }

/** Manages the state of a form without rendering anything. Its ref is the store. */
export function FieldForm({ validateMessages, ...props }: Props) {
  return <LibraryForm {...props} component={false} validateMessages={{ ...messages, ...validateMessages }} />
}

FieldForm.Field = Field
FieldForm.List = List
FieldForm.useForm = useForm
FieldForm.useWatch = useWatch
FieldForm.FormProvider = FormProvider
FieldForm.InputField = InputField

type InputFieldProps = Omit<ControlledTextInputProps, 'value' | 'onChange'> &
  Pick<FieldBinding, 'name' | 'rules' | 'initialValue'> & { text?: string; style?: StyleProp<TextStyle> }

/** A plain text input bound to a field. `text` is the placeholder. */
export function InputField({ name, rules, initialValue, text, ...input }: InputFieldProps) {
  return (
    <Field name={name} rules={rules} initialValue={initialValue}>
      {control => <ControlledTextInput {...input} {...control} placeholder={text} />}
    </Field>
  )
}

/** Default messages, for rules without one. */
const messages: ValidateMessages = {
  default: '${name}填写有误',
  required: '请填写${name}',
  whitespace: '请填写${name}',
  string: {
    len: '${name}应为${len}个字符',
    min: '${name}至少${min}个字符',
    max: '${name}最多${max}个字符',
    range: '${name}应为${min}至${max}个字符',
  },
  number: { min: '${name}不能小于${min}', max: '${name}不能大于${max}', range: '${name}应在${min}至${max}之间' },
  pattern: { mismatch: '${name}格式不正确' },
}
