import type { ComponentProps, ReactNode } from 'react'
import { ScrollView } from 'react-native'
import type { Translatable } from '@/core/intl'
import { useTranslate } from '@/core/intl'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper, type PageWrapperProps } from '@/shared/page/PageWrapper'
import { type Action, ActionBar } from './ActionRow'
import { Card, fieldsOf, type Row } from './Card'

export type RecordSection<T> = {
  title?: Translatable
  subTitle?: string
  rows: readonly Row<T>[]
  /** Shows the card only if this is truthy. */
  when?: (record: T) => unknown
}

type Props<T> = Omit<PageWrapperProps, 'title' | 'foot'> & {
  title: Translatable
  of: ComponentProps<typeof Answer<T | null>>['of']
  /** Shown if the record does not exist. */
  emptyLabel: string
  /** The cards, or a function that creates them from the record. */
  sections: readonly RecordSection<T>[] | ((record: T) => readonly RecordSection<T>[])
  header?: ReactNode
  /** The footer: either the page's main buttons, or the actions that the record also has in lists. */
  foot?: (record: T) => PageWrapperProps['foot']
  actions?: (record: T) => readonly Action[]
}

/** A page that shows a record as cards of labelled values: `<RecordPage title="账单详情" of={bill} sections={sections} … />`. */
export function RecordPage<T extends object>({
  title,
  of,
  emptyLabel,
  sections,
  header,
  foot,
  actions,
  children,
  ...page
}: Props<T>) {
  const translate = useTranslate()
  return (
    <PageWrapper title={translate(title)} foot={of.data ? foot?.(of.data) : undefined} {...page}>
      <Answer of={of} emptyLabel={emptyLabel}>
        {record => (
          <ScrollView tabIndex={0} contentContainerStyle={{ paddingBottom: 12 }}>
            {header}
            <RecordCards of={typeof sections === 'function' ? sections(record) : sections} record={record} />
            {children}
          </ScrollView>
        )}
      </Answer>
      {of.data && actions && <ActionBar actions={actions(of.data)} />}
    </PageWrapper>
  )
}

export function RecordCards<T>({ of: sections, record }: { of: readonly RecordSection<T>[]; record: T }) {
  const translate = useTranslate()
  return sections
    .filter(({ when }) => !when || when(record))
    .map(({ title, subTitle, rows }, index) => (
      <Card
        key={index}
        title={title && translate(title)}
        subTitle={subTitle}
        showLine={!!title}
        fields={fieldsOf(rows, record)}
      />
    ))
}
