import { Fragment, type ReactNode } from 'react'
import { type Action, ActionRow } from './ActionRow'
import { fieldsOf, type Row } from './Card'
import { OperationList } from './OperationList'

export type RecordCardProps<T> = {
  title: ReactNode
  /** How far it has come: a `StatusText`, as a rule. */
  state?: ReactNode
  record: T
  rows?: readonly Row<T>[]
  actions?: readonly Action[]
  /** Opens its page. */
  onPress?: () => void
  /** Between the rows and the buttons. */
  children?: ReactNode
}

/** A record in a list, complete with what can be done about it. */
export const RecordCard = <T,>({ title, state, record, rows = [], actions = [], onPress, children }: RecordCardProps<T>) => (
  <OperationList title={title} rightContent={state} style={{ marginTop: 8, marginHorizontal: 0 }} onPress={onPress}>
    {fieldsOf(rows, record).map(({ render, label, value }, index) =>
      render ? <Fragment key={index}>{render}</Fragment> : <OperationList.Item key={index} title={label} value={value} />,
    )}
    {children}
    <ActionRow actions={actions} />
  </OperationList>
)
