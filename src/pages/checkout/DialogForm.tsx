import { type ReactNode, useRef, useState } from 'react'
import { Button } from '@/kit/Button'
import { createContext } from '@/kit/createContext'
import type { FormValues } from '@/kit/Form/FieldForm'
import { Form, type FormHandle } from '@/kit/Form/Form'
import type { FormFieldDescriptor } from '@/kit/Form/FormField'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Sending } from '@/shared/page/Sending'
import { useAction } from '@/shared/reading/useAction'

type Dialog = {
  title: string
  /** Shown above the fields. */
  note?: string
  fields: FormFieldDescriptor[]
  initialValues?: FormValues
  /** Receives the validated values. Until it settles, further presses are ignored. Does not close the dialog. */
  success: (values: FormValues) => unknown
  fail?: (error: unknown) => unknown
}

type Dialogs = {
  /** Opens a form in a sheet above the open ones, and returns a function that closes it. */
  open: (dialog: Dialog) => () => void
  close: () => void
}

export const DialogFormContext = createContext<Dialogs>({ open: () => () => {}, close: () => {} })

/** Lets its children open small forms in sheets. */
export function DialogForm({ children }: { children: ReactNode }) {
  const [opened, setOpened] = useState<(Dialog & { key: number })[]>([])
  const remove = (key: number) => setOpened(all => all.filter(dialog => dialog.key !== key))
  const [dialogs] = useState<Dialogs>(() => ({
    open(dialog) {
      const key = nextKey()
      setOpened(all => [...all, { ...dialog, key }])
      return () => remove(key)
    },
    close: () => setOpened([]),
  }))

  return (
    <DialogFormContext value={dialogs}>
      {children}
      {opened.map(({ key, ...dialog }) => (
        <FormSheet key={key} {...dialog} onClose={() => remove(key)} />
      ))}
    </DialogFormContext>
  )
}

let count = 0
const nextKey = () => ++count

function FormSheet({ title, note, fields, initialValues, success, fail, onClose }: Dialog & { onClose: () => void }) {
  const form = useRef<FormHandle>(null)
  const submit = useAction(async () => {
    const checked = await form.current?.submitFields()
    if (checked?.values) await success(checked.values)
    else await fail?.(checked?.error)
  })
  return (
    <CommonModal visible title={title} onClose={onClose}>
      {!!note && <Text style={texts.body}>{note}</Text>}
      <Form ref={form} initialValues={initialValues} listBodyStyle={styles.fields}>
        <Form.Fields fields={fields} />
      </Form>
      <Button type="primary" capsule loading={submit.busy} style={styles.button} onPress={() => submit.run()}>
        提交
      </Button>
      <Sending visible={submit.busy} />
    </CommonModal>
  )
}

const styles = createStyle({
  fields: { paddingHorizontal: 0 },
  button: { height: 40, marginTop: 12, borderRadius: 20 },
})
