import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { type Translatable, useTranslate } from '@/core/intl'
import { FieldForm, type FormValues } from '@/kit/Form/FieldForm'
import { Form, type FormHandle } from '@/kit/Form/Form'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { backendMessageOf } from '@/shared/reading/queryClient'
import { EntryRow } from './EntryRow'
import type { Entry, Field } from './entries'
import { FormRow, LabelWidth } from './FormRow'
import { findMentionedField, valuesToSubmit, widthOf } from './fieldValues'
import { Sms } from './Sms'
import { useCaptcha } from './useCaptcha'

export type EntryFormHandle<Values extends object = FormValues> = {
  /** Validates the form. Resolves to the values, or to undefined after showing the error. */
  check: () => Promise<Values | undefined>
  entered: () => Partial<Values>
  enter: (values: Partial<Values>) => void
  /** Shows an error from the backend below the field `name`. Without `name`, finds the field mentioned in the message. */
  showError: (reason: Translatable, name?: string) => void
  /** Captchas can only be used once. */
  reloadCaptcha: () => unknown
}

export type EntryFormProps<Values extends object> = {
  ref?: Ref<EntryFormHandle<Values>>
  entries: readonly Entry<Values>[]
  /** The values of an existing record. */
  initialValues?: Partial<Values>
  /** Values entered earlier, restored when the page is shown again. */
  draft?: Partial<Values>
  /** Receives only the changed values. */
  onChange?: (entered: Partial<Values>) => void
  /** Shows errors one at a time in a toast, or below each field. */
  errors?: 'notice' | 'beside'
  /** Receives the first invalid row, for scrolling it into view. */
  onWrong?: (row: View) => void
  /** Called when the return key is pressed in a single-line field. */
  onEnter?: () => void
}

/** The rows of a form, without a submit button. For pages that contain more than a form. */
export function EntryForm<Values extends object = FormValues>(props: EntryFormProps<Values>): ReactNode
export function EntryForm({ ref, entries, initialValues = {}, ...props }: EntryFormProps<FormValues>) {
  const { draft, onChange, errors, onWrong, onEnter } = props
  const startingValues = { ...initialValues, ...draft }
  const translate = useTranslate()
  const [store] = FieldForm.useForm()
  const form = useRef<FormHandle>(null)
  const rows = useRef(new Map<string, View | null>())
  const entered: FormValues = FieldForm.useWatch([], { form: store, preserve: true }) ?? startingValues
  const cards = cardsOf(entries.filter(entry => !('when' in entry) || !entry.when || entry.when(entered)))
  const fields = cards.flatMap(card => card.entries.filter(isField))
  const phoneName = fields.find(({ kind }) => kind === 'phone')?.name
  const captchaName = fields.find(({ kind }) => kind === 'captcha')?.name
  const captcha = useCaptcha({ enabled: !!captchaName })
  // A new captcha invalidates the text entered for the old one.
  useEffect(() => {
    if (!captchaName || !captcha.token) return
    store.setFields([{ name: captchaName, value: undefined, errors: store.getFieldError(captchaName) }])
  }, [store, captchaName, captcha.token])

  const check = async (checked: readonly AnyField[]) => {
    const answer = await form.current?.submitFields(checked.map(({ name }) => name))
    if (answer?.values) return { ...valuesToSubmit(checked, store.getFieldsValue(true), initialValues), ...withToken(captcha) }
    const wrong = checked.find(({ name }) => store.getFieldError(name).length)
    const row = wrong && rows.current.get(wrong.name)
    if (row) onWrong?.(row)
  }
  const showError = (reason: Translatable, name = findMentionedField(fields, translate(reason))) => {
    if (errors === 'beside' && name) store.setFields([{ name, errors: [translate(reason)] }])
  }
  useImperativeHandle(ref, () => ({
    showError,
    check: () => check(fields.filter(field => !('isForCode' in field && field.isForCode))),
    entered: () => store.getFieldsValue(true),
    enter: values => store.setFieldsValue(values),
    reloadCaptcha: captcha.renew,
  }))

  /** Captchas can only be used once, so a failed request loads a new one. */
  const sendCode = async (field: CodeField) => {
    // The captcha has not loaded, so the user cannot have read it.
    if (captchaName && !captcha.token) return void captcha.renew()
    const card = cards.find(({ entries }) => entries.includes(field))?.entries.filter(isField) ?? []
    const above = card.slice(0, card.indexOf(field))
    const values = await check(above)
    if (!values) {
      const wrong = above.find(({ name }) => store.getFieldError(name).length)
      // An empty captcha may be unreadable, so load a new one.
      if (wrong?.kind === 'captcha' && !store.getFieldValue(wrong.name)) captcha.renew()
      return
    }
    try {
      return await field.send(values)
    } catch (error) {
      const reason = backendMessageOf(error)
      if (reason) showError(reason)
      captcha.renew()
      throw error
    }
  }
  const extraOf = (field: AnyField) => {
    if (field.kind === 'captcha') return captcha.picture
    // A corrected number does not have to wait for the countdown.
    return field.kind === 'smsCode' && <Sms key={phoneName && entered[phoneName]} onSendSms={() => sendCode(field)} />
  }

  return (
    <LabelWidth value={widthOf(entries.map(entry => ('label' in entry && entry.label ? translate(entry.label) : '')))}>
      <Form
        ref={form}
        form={store}
        labelAlign="top"
        initialValues={startingValues}
        onValuesChange={onChange}
        errorNoticeType={errors === 'beside' ? 'inline-text' : 'toast'}
      >
        <View style={styles.cards}>
          {cards.map(({ title, entries }, index) => (
            <View key={title ? translate(title) : index} style={styles.card}>
              {title && (
                <Text accessibilityRole="header" style={styles.title}>
                  {translate(title)}
                </Text>
              )}
              {entries.map((entry, position) => (
                <View
                  key={isField(entry) ? entry.name : translate(entry.label)}
                  ref={row => void (isField(entry) && rows.current.set(entry.name, row))}
                  style={(position > 0 || title) && styles.line}
                >
                  {isField(entry) ? (
                    <EntryRow
                      field={entry}
                      store={store}
                      saysErrors={errors === 'beside'}
                      extra={extraOf(entry)}
                      onEnter={onEnter}
                    />
                  ) : (
                    <FormRow label={translate(entry.label)}>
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

type AnyField = Field<FormValues>
type CodeField = AnyField & { kind: 'smsCode' }

const isField = (entry: Entry): entry is AnyField => 'name' in entry
const withToken = ({ token }: { token: string }) => (token ? { token } : {})

const Fixed = ({ value }: { value: ReactNode }) =>
  typeof value === 'object' && value !== null ? (
    value
  ) : (
    <Text selectable style={styles.fixed}>
      {value || '-'}
    </Text>
  )

/** Each title starts a new card. Cards without rows are omitted. */
function cardsOf(entries: readonly Entry[]) {
  const cards: { title?: Translatable; entries: Exclude<Entry, { title: Translatable }>[] }[] = [{ entries: [] }]
  for (const entry of entries) {
    if ('title' in entry) cards.push({ title: entry.title, entries: [] })
    else cards.at(-1)?.entries.push(entry)
  }
  return cards.filter(({ entries }) => entries.length)
}

const styles = createStyle({
  cards: { gap: 12 },
  card: { borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  title: { ...texts.title, padding: 12 },
  line: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  fixed: { ...texts.body, paddingVertical: 14 },
})
