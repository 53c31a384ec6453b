import { isValidElement } from 'react'
import { fieldsOf, type Row } from '@/shared/cards/Card'

/** The rows of a card as texts: "label value", or the title of a table. */
export const rowTexts = <T>(rows: readonly Row<T>[], record: T) =>
  fieldsOf(rows, record).map(({ label, value, render }) =>
    isValidElement<{ title?: string }>(render) ? (render.props.title ?? '') : `${label} ${value}`,
  )
