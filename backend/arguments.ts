import { z } from 'zod/v4'

// What operations take, in the words of the table beside each name: `flow('…', { id, remark: text.optional() }, answer)`.
// A mall refuses a field that it does not know, and so does this one. Answers get the values read and unwrapped.

export const text = z.string()
export const number = z.number()
export const flag = z.boolean()
/** Also as text: what has stood in an address comes back so. */
export const id = z.union([z.int(), z.string().regex(/^\d+$/)]).transform(Number)
/** What a search offers may be known by a number or by its name. */
export const key = z.union([text, number]).transform(String)
export const oneOf = <const Code extends string | number>(...codes: Code[]) => z.literal(codes)
export const list = <Row extends z.ZodType>(row: Row) => z.array(row)
export const record = <Fields extends z.ZodRawShape>(fields: Fields) => z.strictObject(fields)
/** Another record, by its key. */
export const reference = record({ id })
/** A record that comes back as the mall gave it out: what else stands in it is not read. */
export const whole = <Fields extends z.ZodRawShape>(fields: Fields) => z.object(fields)
/** Something uploaded before. */
export const file = whole({ url: text, name: text, type: text })
/** An argument that says nothing. */
export const empty = z.tuple([z.null()])
/** No argument at all. */
export const none = z.union([z.tuple([]), z.undefined()])

// The platform's typed values

export const one = <T>(value: z.ZodType<T>) =>
  z.strictObject({ type: z.literal('One').optional(), value }).transform((condition): T => condition.value)
export const anyOf = <T>(value: z.ZodType<T>) =>
  z.strictObject({ type: z.literal('Collection').optional(), values: z.array(value) }).transform(({ values }) => values)
/** One plain code, or several. */
export const codes = z.union([text.transform(code => [code]), anyOf(text)])
export const period = record({
  type: z.literal('Range'),
  rangeValue: record({ startValue: number.optional(), endValue: number.optional() }),
}).transform(({ rangeValue: { startValue = 0, endValue = Number.POSITIVE_INFINITY } }) => ({
  /** `last`: how long the end lasts, where it is the midnight of a day that counts whole. */
  includes: (moment: number, last = 0) => moment >= startValue && moment <= endValue + last,
}))

const field = record({
  name: text,
  get fields() {
    return list(field).optional()
  },
  page: record({ curPage: number, pageSize: number }).optional(),
})

const query = {
  queryParams: record({
    page: record({ no: number.optional(), size: number.optional() }).optional(),
    order: record({ field: text, fields: list(text).optional(), asc: flag }).optional(),
    select: record({ fields: list(field) }).optional(),
    fuzzyValue: text.optional(),
  }),
}

/** A page of records, and the conditions that they have to meet. */
export function paged(): typeof query
export function paged<Conditions extends z.ZodRawShape>(conditions: Conditions): typeof query & Conditions
export function paged(conditions = {}) {
  return { ...query, ...conditions }
}

export type Takes = z.ZodType | z.ZodRawShape
/** What an answer gets of an operation that takes this. */
export type ArgumentOf<T extends Takes> = T extends z.ZodType
  ? z.output<T>
  : T extends z.ZodRawShape
    ? z.output<z.ZodObject<T>>
    : never
