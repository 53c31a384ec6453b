import { type ReactNode, type Ref, use, useImperativeHandle } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { List } from '@/kit/List/List'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { FieldForm, type FieldName, type FormFailure, type FormStore, type FormValues } from './FieldForm'
import { FormField, type FormFieldDescriptor } from './FormField'
import { FormContext, type LabelAlign } from './formContext'

export type FormHandle = FormStore & {
  /**
   * Validates the given fields, or all of them. Resolves to the values that are not empty, or to the error, which the user has
   * already seen.
   */
  submitFields: (
    names?: FieldName[],
  ) => Promise<{ values: FormValues; error?: undefined } | { values?: undefined; error: unknown }>
}

type Props = Pick<
  Parameters<typeof FieldForm>[0],
  'form' | 'initialValues' | 'onFinish' | 'onFieldsChange' | 'onValuesChange' | 'validateMessages'
> & {
  ref?: Ref<FormHandle>
  children?: ReactNode
  /** "top" also removes the white list around the fields. */
  labelAlign?: LabelAlign
  /** Number of fields per row. */
  columnNum?: number
  borderRadius?: number
  listStyle?: StyleProp<ViewStyle>
  listBodyStyle?: StyleProp<ViewStyle>
  /** Whether to show the first error as a toast or below its field. */
  errorNoticeType?: 'toast' | 'inline-text'
  onFinishFailed?: (failure: unknown) => void
  /** Called after each edit with whether all fields are valid. */
  passesVerifyFun?: (passes: boolean) => void
}

/** A form with labelled rows. Its ref reads, sets, validates and submits the values. */
export function Form({
  ref,
  children,
  form,
  labelAlign,
  columnNum = 1,
  errorNoticeType = 'toast',
  passesVerifyFun,
  ...props
}: Props) {
  const [store] = FieldForm.useForm(form)
  const { borderRadius = 0, listStyle, listBodyStyle, ...state } = props

  const submitFields: FormHandle['submitFields'] = names => submit(store, names, { ...props, errorNoticeType })
  useImperativeHandle(ref, () => ({ ...store, submitFields }))

  const verify = () => {
    store.validateFields({ validateOnly: true }).then(
      () => passesVerifyFun?.(true),
      (failure: FormFailure) => passesVerifyFun?.(!failure.errorFields.length),
    )
  }

  const context = { form: store, labelAlign, columnNum, errorNoticeType, onEdit: passesVerifyFun && verify }
  return (
    <FormContext value={context}>
      <FieldForm {...state} form={store}>
        {labelAlign === 'top' ? (
          children
        ) : (
          <List style={listStyle} listBodyStyle={[styles.body, listBodyStyle, { borderRadius }]}>
            {children}
          </List>
        )}
      </FieldForm>
    </FormContext>
  )
}

Form.Field = FormField
Form.Fields = Fields

/** A grid of fields with `columnNum` columns. Hidden fields keep their values and rules. */
function Fields({ fields, columnNum }: { fields: FormFieldDescriptor[]; columnNum?: number }) {
  const context = use(FormContext)
  const width = `${100 / (columnNum ?? context.columnNum ?? 1)}%` as const
  return (
    <View style={styles.grid}>
      {fields.map(({ hide, style, ...field }, index) => (
        <View key={String(field.name ?? index)} style={[{ width }, style, hide && styles.hidden]}>
          <FormField {...field} />
        </View>
      ))}
    </View>
  )
}

async function submit(
  store: FormStore,
  names: FieldName[] | undefined,
  { errorNoticeType, onFinish, onFinishFailed }: Pick<Props, 'errorNoticeType' | 'onFinish' | 'onFinishFailed'>,
): ReturnType<FormHandle['submitFields']> {
  try {
    const checked: FormValues = await store.validateFields(names)
    const values = Object.fromEntries(Object.entries(checked).filter(([, value]) => value != null && value !== ''))
    onFinish?.(values)
    return { values }
  } catch (error) {
    const message = firstError(error)
    if (errorNoticeType === 'toast' && message) Toast.info(message)
    onFinishFailed?.(error)
    return { error }
  }
}

const firstError = (error: unknown) => (isFailure(error) ? error.errorFields[0]?.errors[0] : undefined)
const isFailure = (error: unknown): error is FormFailure => typeof error === 'object' && error !== null && 'errorFields' in error

const styles = createStyle({
  body: { paddingHorizontal: '$list_h_spacing', overflow: 'hidden' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  hidden: { display: 'none' },
})
