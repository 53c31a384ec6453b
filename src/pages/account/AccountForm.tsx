import type { ComponentProps } from 'react'
import { RecordForm } from '@/shared/forms/RecordForm'
import { PageWrapper } from '@/shared/page/PageWrapper'

type Props<Values extends object> = ComponentProps<typeof RecordForm<Values>> & {
  title: string
  onBack?: () => void
}

/** Page with an account form. Errors appear below their fields, and the input is kept. */
export const AccountForm = <Values extends object>({ title, onBack, ...form }: Props<Values>) => (
  <PageWrapper title={title} onLeftClick={onBack}>
    <RecordForm<Values> {...form} errors="beside" />
  </PageWrapper>
)
