import { z } from 'zod/v4'

// Schemas for the arguments of operations: `flow('…', { id, remark: text.optional() }, answer)`. Unknown fields are rejected,
// like in a real backend. Handlers receive the parsed and unwrapped values.

export const text = z.string()
export const number = z.number()
export const flag = z.boolean()
/** Also accepts strings, since ids from a URL are sent as text. */
export const id = z.union([z.int(), z.string().regex(/^\d+$/)]).transform(Number)
/** Search facets are identified by a number or a name. */
export const key = z.union([text, number]).transform(String)
export const oneOf = <const Code extends string | number>(...codes: Code[]) => z.literal(codes)
export const list = <Row extends z.ZodType>(row: Row) => z.array(row)
export const record = <Fields extends z.ZodRawShape>(fields: Fields) => z.strictObject(fields)
/** Refers to another record by its id. */
export const reference = record({ id })
/** A record that the client sends back as it was received. Additional fields are ignored. */
export const looseRecord = <Fields extends z.ZodRawShape>(fields: Fields) => z.object(fields)
/** An uploaded file. */
export const file = looseRecord({ url: text, name: text, type: text })
export const empty = z.tuple([z.null()])
/** No argument. */
export const none = z.union([z.tuple([]), z.undefined()])

// The platform's typed values

export const one = <T>(value: z.ZodType<T>) =>
  z.strictObject({ type: z.literal('One').optional(), value }).transform((condition): T => condition.value)
export const anyOf = <T>(value: z.ZodType<T>) =>
  z.strictObject({ type: z.literal('Collection').optional(), values: z.array(value) }).transform(({ values }) => values)
/** A single code or a collection. */
export const codes = z.union([text.transform(code => [code]), anyOf(text)])
export const period = record({
  type: z.literal('Range'),
  rangeValue: record({ startValue: number.optional(), endValue: number.optional() }),
}).transform(({ rangeValue: { startValue = 0, endValue = Number.POSITIVE_INFINITY } }) => ({
  /** `last`: length of the last day, if the range ends at the midnight that begins it. */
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

/** Arguments of a paged query, with its conditions. */
export function paged(): typeof query
export function paged<Conditions extends z.ZodRawShape>(conditions: Conditions): typeof query & Conditions
export function paged(conditions = {}) {
  return { ...query, ...conditions }
}

export type Schema = z.ZodType | z.ZodRawShape
/** The parsed argument that a handler receives. */
export type ArgumentOf<T extends Schema> = T extends z.ZodType
  ? z.output<T>
  : T extends z.ZodRawShape
    ? z.output<z.ZodObject<T>>
    : never
