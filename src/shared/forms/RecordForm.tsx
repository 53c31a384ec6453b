import { type ReactNode, useImperativeHandle, useRef } from 'react'
import { ScrollView, View } from 'react-native'
import { useWords, type Words } from '@/core/intl'
import { RequestError } from '@/core/request'
import { Button } from '@/kit/Button'
import type { FormValues } from '@/kit/Form/FieldForm'
import { createStyle } from '@/kit/style'
import { useAction } from '@/shared/reading/useAction'
import { EntryForm, type EntryFormHandle, type EntryFormProps } from './EntryForm'
import type { Entry } from './entries'
import { useDraft } from './useDraft'

export type { Entry } from './entries'

type Props<Values extends object> = Omit<EntryFormProps<Values>, 'draft'> & {
  submitText: Words
  /** Gets the checked values; until it is done, no second press counts. */
  onSubmit: (values: Values) => unknown
  /** Of a form that is filled in one step after the other: each begins anew. */
  step?: number
  /** What is typed outlives the document, too: for a form that asks for nothing secret. */
  isCarried?: boolean
  /** Asked with each press on the button, for what stands beside the form; says itself what is missing. */
  isReady?: () => boolean
  /** Nothing can be sent yet: say why beside the button. */
  disabled?: boolean
  /** Scrolls with the form, above it. */
  header?: ReactNode
  /** Between the form and its button: what has to be agreed to. */
  children?: ReactNode
}

/** A page's form, from its table, and under it the button that sends it. What is typed outlives a new sign-in. */
export function RecordForm<Values extends object = FormValues>(props: Props<Values>): ReactNode
export function RecordForm({ ref, submitText, onSubmit, disabled, header, children, ...props }: Props<FormValues>) {
  const { step, isCarried, isReady = () => true, ...entryForm } = props
  const words = useWords()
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
        if (error instanceof RequestError && error.isRefusal) form.current?.blame(error.message)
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
            enter(withoutProofs(change, entryForm.entries))
            entryForm.onChange?.(change)
          }}
        />
        {children}
        <Button
          type="primary"
          rank="page"
          disabled={disabled}
          loading={submit.busy}
          style={styles.submit}
          onPress={() => submit.run()}
        >
          {words(submitText)}
        </Button>
      </View>
    </ScrollView>
  )
}

/** What proves who the buyer is has no place in a draft, which outlives its page. */
function withoutProofs(change: FormValues, entries: readonly Entry[]) {
  const proofs = entries.flatMap(entry => ('name' in entry && proofKinds.includes(entry.kind) ? [entry.name] : []))
  return Object.fromEntries(Object.entries(change).filter(([name]) => !proofs.includes(name)))
}
const proofKinds: unknown[] = ['password', 'captcha', 'smsCode']

const styles = createStyle({
  content: { padding: 12, paddingTop: 8 },
  submit: { marginTop: 36 },
})
