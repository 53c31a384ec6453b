import type { Translatable } from '@/core/intl'
import type { FormValues } from '@/kit/Form/FieldForm'
import type { Field } from './entries'

type AnyField = Field<FormValues>

/**
 * The values to submit, for merging into the original record. Fields that were never filled in are omitted; cleared fields
 * become "" or undefined.
 */
export function valuesToSubmit(fields: readonly AnyField[], held: FormValues, initial: FormValues): FormValues {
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

/** Accepts plain decimal numbers only. */
const toNumber = (text: string) => (/^\d+(\.\d+)?$/.test(text) ? Number(text) : Number.NaN)

/** The error message for a field, if any. */
export function validationErrorOf(
  field: AnyField,
  label: string,
  held: unknown,
  entered: FormValues,
): Translatable | false | undefined {
  const value = read(field, held)
  if (isEmpty(value)) return field.missing === true ? placeholderOf(field, label) : field.missing
  if (Number.isNaN(value)) return `请输入正确的${withoutUnit(label)}`
  return field.wrong?.(value, entered)
}

/** Finds the field that an error message refers to. The backend only sends text. */
export const findMentionedField = (fields: readonly AnyField[], refusal: string) =>
  fieldPatterns
    .filter(([, words]) => words.test(refusal))
    .map(([kindMentioned]) => fields.find(({ kind }) => kind === kindMentioned)?.name)
    .find(name => name !== undefined)

const fieldPatterns: [AnyField['kind'], RegExp][] = [
  ['captcha', /图[形片]验证码/],
  ['smsCode', /验证码/],
  ['password', /密码/],
  ['phone', /手机|号码/],
]

/** A region without a province counts as empty. */
const isEmpty = (value: unknown) =>
  value === undefined ||
  value === null ||
  value === '' ||
  (Array.isArray(value) && !value.length) ||
  (typeof value === 'object' && 'provinceId' in value && !value.provinceId)

/** The placeholder of a field. */
export const placeholderOf = ({ hint, kind }: AnyField, label: string): Translatable =>
  hint ?? `${kind && chosen.has(kind) ? '请选择' : kind === 'pictures' ? '请上传' : '请输入'}${withoutUnit(label)}`

const chosen = new Set(['day', 'choice', 'choices', 'region', 'own'])
const withoutUnit = (label: string) => label.replace(/[(（].*$/, '')

/** The width of the longest label, including the asterisk. */
export const widthOf = (labels: readonly string[]) =>
  Math.min(Math.max(...labels.map(label => label.replace(/[^\p{Script=Han}]{2}/gu, '字').length * 14 + 18), 80), 132)
