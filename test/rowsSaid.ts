import { isValidElement } from 'react'
import { fieldsOf, type Row } from '@/shared/cards/Card'

/** What the rows of a card say of a record: "label value" each, of a table its title. */
export const rowsSaid = <T>(rows: readonly Row<T>[], record: T) =>
  fieldsOf(rows, record).map(({ label, value, render }) =>
    isValidElement<{ title?: string }>(render) ? (render.props.title ?? '') : `${label} ${value}`,
  )
