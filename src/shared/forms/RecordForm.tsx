import { type ElementType, type Ref, useImperativeHandle, useRef } from 'react'
import { ScrollView } from 'react-native'
import { useWords, type Words } from '@/core/intl'
import { Button } from '@/kit/Button'
import type { FormValues } from '@/kit/Form/FieldForm'
import { Form, type FormHandle } from '@/kit/Form/Form'
import type { InputItemProps } from '@/kit/Input/InputItem'
import { createStyle } from '@/kit/style'
import { useAction } from '@/shared/reading/useAction'

/** A row of a form as its page declares it. */
export type Entry = {
  name: string
  label: Words
  /** Stands in the empty field; the label, unless said otherwise. */
  hint?: Words
  /** Said when it is left empty. Without it, it may be. */
  missing?: Words
  /** Said when `isRight` does not hold. */
  wrong?: Words
  isRight?: (value: never) => boolean
  /** How it is typed. */
  input?: Partial<InputItemProps>
  /** What it is chosen with, in place of typing: any control with `value` and `onChange`. */
  element?: ElementType
}

type Props = {
  ref?: Ref<FormHandle>
  entries: readonly Entry[]
  initialValues?: FormValues
  /** Told what has just been entered: a page that keeps a draft of it. */
  onChange?: (entered: FormValues) => void
  submitText: Words
  /** Gets the checked values; until it is done, no second press counts. */
  onSubmit: (values: FormValues) => unknown
}

/** A page's form: white rows, and under them the button that sends it. */
export function RecordForm({ ref, entries, initialValues, onChange, submitText, onSubmit }: Props) {
  const words = useWords()
  const form = useRef<FormHandle>(null)
  useImperativeHandle<FormHandle | null, FormHandle | null>(ref, () => form.current)
  const submit = useAction(async () => {
    const checked = await form.current?.submitFields()
    if (checked?.values) await onSubmit(checked.values)
  })
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      <Form ref={form} borderRadius={8} initialValues={initialValues} onValuesChange={onChange}>
        {entries.map(({ name, label, hint = label, missing, wrong, isRight, input, element }, index) => (
          <Form.Field
            key={name}
            name={name}
            element={element}
            label={words(label)}
            labelStyle={styles.label}
            rules={[
              ...(missing ? [{ required: true, message: words(missing) }] : []),
              {
                message: wrong && words(wrong),
                validator: async (_, value?: never) => {
                  if (value && isRight && !isRight(value)) throw new Error()
                },
              },
            ]}
            fieldProps={{
              ...input,
              placeholder: words(hint),
              alignment: 'left',
              style: [styles.row, index < entries.length - 1 && styles.line],
              inputStyle: [styles.input, input?.multiline && styles.area],
              styles: { label: styles.labelBox },
            }}
            listItemStyle={[styles.row, styles.line]}
            lineWrapStyle={styles.elementLine}
            listItemProps={{ styles: { column: styles.labelBox } }}
          />
        ))}
      </Form>
      <Button type="primary" rank="page" loading={submit.busy} style={styles.submit} onPress={() => submit.run()}>
        {words(submitText)}
      </Button>
    </ScrollView>
  )
}

const styles = createStyle({
  content: { padding: 12 },
  row: { minHeight: 48, alignItems: 'flex-start', paddingVertical: 14 },
  line: { borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  elementLine: { alignItems: 'flex-start', paddingVertical: 0 },
  labelBox: { flex: undefined, width: 80, marginRight: 0 },
  label: { fontSize: '$fontSize_14', lineHeight: 20, color: '$colorBtnText' },
  input: { minHeight: 20, lineHeight: 20 },
  area: { height: 60, textAlignVertical: 'top' },
  submit: { marginTop: 36 },
})
