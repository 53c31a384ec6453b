import { createContext } from '@/kit/createContext'
import type { FormStore } from './FieldForm'

export type LabelAlign = 'inline' | 'top'

/** What a form tells the fields inside it. */
export const FormContext = createContext<{
  form?: FormStore
  labelAlign?: LabelAlign
  columnNum?: number
  errorNoticeType?: 'toast' | 'inline-text'
  /** A value was changed by the user. */
  onEdit?: () => void
}>({})
