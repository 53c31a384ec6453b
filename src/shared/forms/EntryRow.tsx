import type { ReactNode } from 'react'
import { useTranslate } from '@/core/intl'
import { FieldForm, type FormStore, type FormValues } from '@/kit/Form/FieldForm'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Field } from './entries'
import { FieldControl } from './FieldControl'
import { placeholderOf, validationErrorOf } from './fieldValues'

type Props = {
  field: Field<FormValues>
  store: FormStore
  /** Shows errors below the row. */
  saysErrors: boolean
  /** Shown at the end of a single-line field. */
  extra?: ReactNode
  onEnter?: () => void
}

/** A field of a form with its validation and its messages. */
export function EntryRow({ field, store, saysErrors, extra, onEnter }: Props) {
  const translate = useTranslate()
  const label = translate(field.label ?? '')
  const validator = async (_: unknown, value: unknown) => {
    const fault = validationErrorOf(field, label, value, store.getFieldsValue(true))
    if (fault) throw new Error(translate(fault))
  }
  return (
    <FieldForm.Field
      name={field.name}
      normalize={field.kind === 'password' ? undefined : withoutLeadingBlanks}
      rules={[{ validator }]}
    >
      {(control, { errors: [error] }) => (
        <>
          <FieldControl
            field={field}
            label={label}
            hint={translate(placeholderOf(field, label))}
            isRequired={!!field.missing}
            value={control.value}
            onChange={control.onChange}
            extra={extra}
            onEnter={onEnter}
          />
          {saysErrors && !!error && <Text style={[styles.note, styles.error]}>{error}</Text>}
          {field.note && <Text style={styles.note}>{translate(field.note)}</Text>}
        </>
      )}
    </FieldForm.Field>
  )
}

/** Leading spaces usually come from pasted text. */
const withoutLeadingBlanks = (value: unknown) => (typeof value === 'string' ? value.trimStart() : value)

const styles = createStyle({
  note: { ...texts.note, paddingHorizontal: 12, paddingBottom: 12 },
  error: { color: '$colorRedText' },
})
