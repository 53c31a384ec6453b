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
import type { OfferInput } from './service'

type Props = {
  /** Name of the action, e.g. "报价". */
  title: string
  entries: readonly Entry<OfferInput>[]
  send: (offer: OfferInput) => Promise<unknown>
  find: (offer: OfferInput) => Promise<unknown>
  /** Called after a failure, since the latest offer may have changed. */
  reread: () => unknown
  /** Shown below the form. */
  children?: ReactNode
}

/** Form for a binding offer with a quantity and a price. Closes once the offer was made. */
export function OfferPage({ title, entries, send, find, reread, children }: Props) {
  const leave = useLeave()
  const form = useRef<EntryFormHandle<OfferInput>>(null)
  const [draft, updateDraft] = useDraft<OfferInput>()
  const [isSent, setSent] = useState(false)
  const submitOffer = useCommit({ name: title, send, find, resultPage: '询价竞价', isIdempotent: true })
  const submit = useAction(async () => {
    const offer = await form.current?.check()
    if (!offer) return
    try {
      await submitOffer(offer)
    } catch (error) {
      void reread()
      throw error
    }
    Toast.success(`${title}成功`)
    setSent(true)
    leave()
  })
  return (
    <PageWrapper
      title={title}
      foot={[
        { label: '取消', press: () => NavigationService.pop() },
        { label: '确定', press: () => submit.run(), busy: submit.busy || isSent },
      ]}
    >
      <ScrollView keyboardShouldPersistTaps="handled">
        <View style={{ margin: 12, marginBottom: 0 }}>
          <EntryForm ref={form} entries={entries} draft={draft} onChange={updateDraft} />
        </View>
        {children}
      </ScrollView>
    </PageWrapper>
  )
}

export const decimal = { keyboardType: 'decimal-pad' } as const
