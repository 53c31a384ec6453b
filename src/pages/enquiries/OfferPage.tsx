import { type ReactNode, useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { Toast } from '@/kit/Toast'
import { EntryForm, type EntryFormHandle } from '@/shared/forms/EntryForm'
import type { Entry } from '@/shared/forms/entries'
import { useDraft } from '@/shared/forms/useDraft'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import type { Typed } from './service'

type Props = {
  /** What is made here: "报价". */
  title: string
  entries: readonly Entry<Typed>[]
  send: (offer: Typed) => Promise<unknown>
  /** The offer as the mall has it. */
  find: (offer: Typed) => Promise<unknown>
  /** After a refusal: what the offer answers to may have changed meanwhile. */
  reread: () => unknown
  /** Under the form. */
  children?: ReactNode
}

/** Where a buyer says how many he wants and what he would pay. It binds him: so it is made once, and the page is done with. */
export function OfferPage({ title, entries, send, find, reread, children }: Props) {
  const leave = useLeave()
  const form = useRef<EntryFormHandle<Typed>>(null)
  const [draft, enter] = useDraft<Typed>()
  const [isMade, setMade] = useState(false)
  const place = useCommit({ name: title, send, find, seenAt: '询价竞价', isRepeatable: true })
  const submit = useAction(async () => {
    const offer = await form.current?.check()
    if (!offer) return
    try {
      await place(offer)
    } catch (error) {
      void reread()
      throw error
    }
    Toast.success(`${title}成功`)
    setMade(true)
    leave()
  })
  return (
    <PageWrapper
      title={title}
      foot={[
        { label: '取消', press: () => NavigationService.pop() },
        { label: '确定', press: () => submit.run(), busy: submit.busy || isMade },
      ]}
    >
      <ScrollView keyboardShouldPersistTaps="handled">
        <View style={{ margin: 12, marginBottom: 0 }}>
          <EntryForm ref={form} entries={entries} draft={draft} onChange={enter} />
        </View>
        {children}
      </ScrollView>
    </PageWrapper>
  )
}

export const decimal = { keyboardType: 'decimal-pad' } as const
