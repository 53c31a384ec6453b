import type { ComponentProps } from 'react'
import { RecordForm } from '@/shared/forms/RecordForm'
import { PageWrapper } from '@/shared/page/PageWrapper'

type Props<Values extends object> = ComponentProps<typeof RecordForm<Values>> & {
  title: string
  onBack?: () => void
}

/** A page that changes something about an account. What is wrong stands under its field, and what was typed stays. */
export const AccountForm = <Values extends object>({ title, onBack, ...form }: Props<Values>) => (
  <PageWrapper title={title} onLeftClick={onBack}>
    <RecordForm<Values> {...form} errors="beside" />
  </PageWrapper>
)
