import { type ReactNode, useImperativeHandle, useRef } from 'react'
import { ScrollView, View } from 'react-native'
import { type Translatable, useTranslate } from '@/core/intl'
import { Button } from '@/kit/Button'
import type { FormValues } from '@/kit/Form/FieldForm'
import { createStyle } from '@/kit/style'
import { Sending } from '@/shared/page/Sending'
import { backendMessageOf } from '@/shared/reading/queryClient'
import { useAction } from '@/shared/reading/useAction'
import { EntryForm, type EntryFormHandle, type EntryFormProps } from './EntryForm'
import type { Entry } from './entries'
import { useDraft } from './useDraft'

export type { Entry } from './entries'

type Props<Values extends object> = Omit<EntryFormProps<Values>, 'draft'> & {
  submitText: Translatable
  /** Receives the validated values. Further presses are ignored until it has finished. */
  onSubmit: (values: Values) => unknown
  /** The step of a multi-step form. Each step starts with an empty form. */
  step?: number
  /** Keeps the input across reloads of the page. Not for forms with sensitive data. */
  isCarried?: boolean
  /** Validates inputs outside the form on submit. Must show its own error message. */
  isReady?: () => boolean
  /** Explain the reason next to the button. */
  disabled?: boolean
  /** Disables the button until the user has entered something. */
  needsInput?: boolean
  /** Scrolls with the form, above it. */
  header?: ReactNode
  /** Rendered between the form and the button, for example an agreement. */
  children?: ReactNode
}

/** A page's form with its submit button. Keeps the input if the user has to sign in again. */
export function RecordForm<Values extends object = FormValues>(props: Props<Values>): ReactNode
export function RecordForm({ ref, submitText, onSubmit, disabled, header, children, ...props }: Props<FormValues>) {
  const { step, isCarried, isReady = () => true, needsInput = false, ...entryForm } = props
  const translate = useTranslate()
  const form = useRef<EntryFormHandle>(null)
  useImperativeHandle<EntryFormHandle | null, EntryFormHandle | null>(ref, () => form.current)
  const body = useRef<ScrollView>(null)
  const content = useRef<View>(null)
  const [entered, enter] = useDraft<FormValues>(step, { isCarried })
  const submit = useAction(
    async () => {
      const values = await form.current?.check()
      if (!isReady() || !values) return
      try {
        await onSubmit(values)
      } catch (error) {
        const reason = backendMessageOf(error)
        if (reason) form.current?.showError(reason)
        throw error
      }
    },
    { isCounted: true },
  )
  return (
    <ScrollView ref={body} keyboardShouldPersistTaps="handled">
      <View ref={content} style={styles.content}>
        {header}
        <EntryForm
          {...entryForm}
          key={step}
          ref={form}
          onWrong={row => {
            if (content.current) row.measureLayout(content.current, (_, top) => body.current?.scrollTo({ y: top - 12 }))
          }}
          draft={entered}
          onChange={change => {
            enter(withoutSecrets(change, entryForm.entries))
            entryForm.onChange?.(change)
          }}
        />
        {children}
        <Button
          type="primary"
          rank="page"
          disabled={disabled || (needsInput && !Object.keys(entered).length)}
          loading={submit.busy}
          style={styles.submit}
          onPress={() => submit.run()}
        >
          {translate(submitText)}
        </Button>
        <Sending visible={submit.busy} />
      </View>
    </ScrollView>
  )
}

/** Never store passwords, captchas and SMS codes in a draft, which outlives its page. */
function withoutSecrets(change: FormValues, entries: readonly Entry[]) {
  const secrets = entries.flatMap(entry => ('name' in entry && secretKinds.includes(entry.kind) ? [entry.name] : []))
  return Object.fromEntries(Object.entries(change).filter(([name]) => !secrets.includes(name)))
}
const secretKinds: unknown[] = ['password', 'captcha', 'smsCode']

const styles = createStyle({
  content: { padding: 12, paddingTop: 8 },
  submit: { marginTop: 36 },
})
