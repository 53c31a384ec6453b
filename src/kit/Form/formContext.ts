import { createContext } from '@/kit/createContext'
import type { FormStore } from './FieldForm'

export type LabelAlign = 'inline' | 'top'

/** Settings that a form passes to its fields. */
export const FormContext = createContext<{
  form?: FormStore
  labelAlign?: LabelAlign
  columnNum?: number
  errorNoticeType?: 'toast' | 'inline-text'
  onEdit?: () => void
}>({})
