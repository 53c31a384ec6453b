import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { useWords, type Words } from '@/core/intl'
import { FieldForm, type FormValues } from '@/kit/Form/FieldForm'
import { Form, type FormHandle } from '@/kit/Form/Form'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Entry, Field } from './entries'
import { FieldControl } from './FieldControl'
import { FormRow, LabelWidth } from './FormRow'
import { faultOf, hintOf, sentValues, widthOf } from './fieldValues'
import { Sms } from './Sms'
import { useCaptcha } from './useCaptcha'

export type EntryFormHandle<Values extends object = FormValues> = {
  /** The checked values; nothing where one is wrong, which has been said. */
  check: () => Promise<Values | undefined>
  entered: () => Partial<Values>
  enter: (values: Partial<Values>) => void
}

export type EntryFormProps<Values extends object> = {
  ref?: Ref<EntryFormHandle<Values>>
  entries: readonly Entry<Values>[]
  initialValues?: Partial<Values>
  /** Told what has just been entered. */
  onChange?: (entered: Partial<Values>) => void
  /** Where the first error is said: in a notice, or under its field. */
  errors?: 'notice' | 'beside'
  /** The keyboard's return key in a line of text. */
  onEnter?: () => void
}

/** The rows of a form on white cards, for a page that has more to show than its form. */
export function EntryForm<Values extends object = FormValues>(props: EntryFormProps<Values>): ReactNode
export function EntryForm({ ref, entries, initialValues = {}, ...props }: EntryFormProps<FormValues>) {
  const { onChange, errors = 'notice', onEnter } = props
  const words = useWords()
  const [store] = FieldForm.useForm()
  const form = useRef<FormHandle>(null)
  const entered: FormValues = FieldForm.useWatch([], { form: store, preserve: true }) ?? initialValues
  const shown = entries.filter(entry => !('when' in entry) || !entry.when || entry.when(entered))
  const fields = shown.filter(isField)
  const captchaName = fields.find(({ kind }) => kind === 'captcha')?.name
  const captcha = useCaptcha({ enabled: !!captchaName })
  // What has been typed was another picture's.
  useEffect(() => {
    if (captchaName && captcha.token) store.setFieldValue(captchaName, undefined)
  }, [store, captchaName, captcha.token])

  const check = async (checked: readonly Field<FormValues>[]) => {
    const answer = await form.current?.submitFields(checked.map(({ name }) => name))
    if (!answer?.values) return undefined
    return {
      ...sentValues(checked, store.getFieldsValue(true), initialValues),
      ...(captcha.token && { token: captcha.token }),
    }
  }
  useImperativeHandle(ref, () => ({
    check: () => check(fields.filter(field => !('isForCode' in field && field.isForCode))),
    entered: () => store.getFieldsValue(true),
    enter: values => store.setFieldsValue(values),
  }))

  /** A captcha serves once, so a request that fails brings a new one. */
  const sendCode = async (field: Field<FormValues> & { kind: 'smsCode' }) => {
    const values = await check(fields.slice(0, fields.indexOf(field)))
    if (!values) return
    try {
      return await field.send(values)
    } catch (error) {
      captcha.renew()
      throw error
    }
  }

  const rowOf = (field: Field<FormValues>) => {
    const label = words(field.label ?? '')
    const extra =
      field.kind === 'captcha' ? captcha.picture : field.kind === 'smsCode' && <Sms onSendSms={() => sendCode(field)} />
    return (
      <FieldForm.Field
        name={field.name}
        normalize={withoutLeadingBlanks}
        rules={[
          {
            validator: async (_, value) => {
              const fault = faultOf(field, label, value, store.getFieldsValue(true))
              if (fault) throw new Error(words(fault))
            },
          },
        ]}
      >
        {(control, { errors: [error] }) => (
          <>
            <FieldControl
              field={field}
              label={label}
              hint={words(hintOf(field, label))}
              isRequired={!!field.missing}
              value={control.value}
              onChange={control.onChange}
              extra={extra}
              onEnter={onEnter}
            />
            {errors === 'beside' && !!error && <Text style={[styles.note, styles.error]}>{error}</Text>}
            {field.note && <Text style={styles.note}>{words(field.note)}</Text>}
          </>
        )}
      </FieldForm.Field>
    )
  }

  return (
    <LabelWidth value={widthOf(entries.map(entry => ('label' in entry && entry.label ? words(entry.label) : '')))}>
      <Form
        ref={form}
        form={store}
        labelAlign="top"
        initialValues={initialValues}
        onValuesChange={onChange}
        errorNoticeType={errors === 'beside' ? 'inline-text' : 'toast'}
      >
        <View style={styles.cards}>
          {cardsOf(shown).map(({ title, rows }, index) => (
            <View key={title ? words(title) : index} style={styles.card}>
              {title && (
                <Text accessibilityRole="header" style={styles.title}>
                  {words(title)}
                </Text>
              )}
              {rows.map((entry, position) => (
                <View key={isField(entry) ? entry.name : words(entry.label)} style={(position > 0 || title) && styles.line}>
                  {isField(entry) ? (
                    rowOf(entry)
                  ) : (
                    <FormRow label={words(entry.label)}>
                      <Fixed value={typeof entry.value === 'function' ? entry.value(entered) : entry.value} />
                    </FormRow>
                  )}
                </View>
              ))}
            </View>
          ))}
        </View>
      </Form>
    </LabelWidth>
  )
}

const Fixed = ({ value }: { value: ReactNode }) =>
  typeof value === 'object' && value !== null ? value : <Text style={styles.fixed}>{value || '-'}</Text>

const isField = (entry: Entry): entry is Field<FormValues> => 'name' in entry

/** A card begins with each title; one without rows is left out. */
function cardsOf(entries: readonly Entry[]) {
  const cards: { title?: Words; rows: Exclude<Entry, { title: Words }>[] }[] = [{ rows: [] }]
  for (const entry of entries) {
    if ('title' in entry) cards.push({ title: entry.title, rows: [] })
    else cards.at(-1)?.rows.push(entry)
  }
  return cards.filter(({ rows }) => rows.length)
}

/** Most come with what was pasted. */
const withoutLeadingBlanks = (value: unknown) => (typeof value === 'string' ? value.trimStart() : value)

const styles = createStyle({
  cards: { gap: 12 },
  card: { borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  title: { ...texts.title, padding: 12 },
  line: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  fixed: { ...texts.body, paddingVertical: 14 },
  note: { ...texts.note, paddingHorizontal: 12, paddingBottom: 12 },
  error: { color: '$colorRedText' },
})
