import type { Words } from '@/core/intl'
import type { FormValues } from '@/kit/Form/FieldForm'
import type { Field } from './entries'

type AnyField = Field<FormValues>

/** A field's value as the page gets it. What was there and has been emptied is "", what was never filled in is left out. */
export function sentValue({ kind }: AnyField, value: unknown, initialValue?: unknown) {
  if (kind === 'switch') return !!value
  if (typeof value !== 'string' || kind === 'password') return value
  const text = value.trim()
  if (kind === 'number') return text ? toNumber(text) : undefined
  return text || (initialValue ? '' : undefined)
}

/** Plain decimal numbers only. */
const toNumber = (text: string) => (/^\d+(\.\d+)?$/.test(text) ? Number(text) : Number.NaN)

/** What is wrong with a field, if anything. */
export function faultOf(field: AnyField, label: string, held: unknown, entered: FormValues): Words | false | undefined {
  const value = sentValue(field, held)
  if (isEmpty(value)) return field.missing === true ? hintOf(field, label) : field.missing
  if (Number.isNaN(value)) return `请输入正确的${withoutUnit(label)}`
  return field.wrong?.(value, entered)
}

/** A region without its province is none. */
const isEmpty = (value: unknown) =>
  value === undefined ||
  value === null ||
  value === '' ||
  (Array.isArray(value) && !value.length) ||
  (typeof value === 'object' && 'provinceId' in value && !value.provinceId)

/** What stands in an empty field. */
export const hintOf = ({ hint, kind }: AnyField, label: string): Words =>
  hint ?? `${kind && chosen.has(kind) ? '请选择' : kind === 'pictures' ? '请上传' : '请输入'}${withoutUnit(label)}`

const chosen = new Set(['day', 'choice', 'choices', 'region', 'own'])
const withoutUnit = (label: string) => label.replace(/[(（].*$/, '')

/** Room for the longest label of a form: in points, with a star behind it. */
export const widthOf = (labels: readonly string[]) =>
  Math.min(Math.max(...labels.map(label => label.replace(/[^\p{Script=Han}]{2}/gu, '字').length * 14 + 18), 80), 132)
