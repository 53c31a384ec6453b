import type { Words } from '@/core/intl'
import type { FormValues } from '@/kit/Form/FieldForm'
import type { Field } from './entries'

type AnyField = Field<FormValues>

/**
 * The values of some fields as the page gets them, to be laid over the record they came from. What was never filled in is
 * left out; what has been emptied is "", or nothing under its name.
 */
export function sentValues(fields: readonly AnyField[], held: FormValues, initial: FormValues): FormValues {
  const values = fields.map(field => [field.name, read(field, held[field.name])] as const)
  return Object.fromEntries(
    values
      .filter(([name, value]) => !isEmpty(value) || !isEmpty(initial[name]))
      .map(([name, value]) => [name, isEmpty(value) && typeof initial[name] === 'string' ? '' : value]),
  )
}

function read({ kind }: AnyField, value: unknown) {
  if (kind === 'switch') return !!value
  if (typeof value !== 'string' || kind === 'password') return value
  const text = value.trim()
  return text && kind === 'number' ? toNumber(text) : text || undefined
}

/** Plain decimal numbers only. */
const toNumber = (text: string) => (/^\d+(\.\d+)?$/.test(text) ? Number(text) : Number.NaN)

/** What is wrong with a field, if anything. */
export function faultOf(field: AnyField, label: string, held: unknown, entered: FormValues): Words | false | undefined {
  const value = read(field, held)
  if (isEmpty(value)) return field.missing === true ? hintOf(field, label) : field.missing
  if (Number.isNaN(value)) return `请输入正确的${withoutUnit(label)}`
  return field.wrong?.(value, entered)
}

/** The field that a refusal speaks of: the mall names it in words only. */
export const fieldMeant = (fields: readonly AnyField[], refusal: string) =>
  meanings
    .filter(([, words]) => words.test(refusal))
    .map(([meant]) => fields.find(({ kind }) => kind === meant)?.name)
    .find(name => name !== undefined)

const meanings: [AnyField['kind'], RegExp][] = [
  ['captcha', /图[形片]验证码/],
  ['smsCode', /验证码/],
  ['password', /密码/],
  ['phone', /手机|号码/],
]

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
