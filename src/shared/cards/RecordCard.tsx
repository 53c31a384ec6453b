import { Fragment, type ReactNode } from 'react'
import { type Action, ActionRow } from './ActionRow'
import { fieldsOf, type Row } from './Card'
import { OperationList } from './OperationList'

export type RecordCardProps<T> = {
  title: ReactNode
  /** Usually a `StatusText`. */
  state?: ReactNode
  record: T
  rows?: readonly Row<T>[]
  actions?: readonly Action[]
  onPress?: () => void
  children?: ReactNode
}

/** A record in a list, with its actions. */
export const RecordCard = <T,>({ title, state, record, rows = [], actions = [], onPress, children }: RecordCardProps<T>) => (
  <OperationList title={title} rightContent={state} style={{ marginTop: 8, marginHorizontal: 0 }} onPress={onPress}>
    {fieldsOf(rows, record).map(({ render, label, value }, index) =>
      render ? <Fragment key={index}>{render}</Fragment> : <OperationList.Item key={index} title={label} value={value} />,
    )}
    {children}
    <ActionRow actions={actions} />
  </OperationList>
)
