import { type Call, RequestError, type RequestOptions, request } from './request'

/** A platform flow: `flow('trade_RenderCartFlow', { … })`. */
export const flow = <T>(name: string, argument?: unknown, options?: RequestOptions) =>
  request<T>(...flowCall(name, argument, options))

/** The same, to be asked for later. */
export const flowCall = (name: string, argument?: unknown, options?: RequestOptions) =>
  callOf(`/api/orvane/flow/${name}`, argument, options)

/** A platform function. */
export const func = <T>(name: string, argument?: unknown, options?: RequestOptions) =>
  request<T>(...callOf(`/api/orvane/func/${name}`, argument, options))

/** One operation of a platform logic controller: `controller('b2b_partner_MallAddressController', 'paging', { … })`. */
export const controller = <T>(name: string, operation: string, argument?: unknown, options?: RequestOptions) =>
  request<T>(...controllerCall(name, operation, argument, options))

export const controllerCall = (name: string, operation: string, argument?: unknown, options?: RequestOptions) =>
  callOf(`/api/orvane/logicController/${name}/${operation}`, argument, options)

/** A generic query over one of the platform's models. */
export const loadData = <T>(query: object, options?: RequestOptions) =>
  request<T>('/api/orvane/load-data', { method: 'POST', data: query, ...options })

/** For what is sent by `useCommit`, and taken without a word: the bare envelope is the answer. */
export const once: RequestOptions = { isCommit: true, ignoreConvertData: true }

/** The platform takes its arguments as a list: one argument, or none. */
const callOf = (path: string, argument: unknown, options?: RequestOptions): Call => [
  path,
  { method: 'POST', data: argument === undefined ? [] : [argument], ...options },
]

/** A page of records, as paged operations answer. Some leave an empty list out. */
export type Paged<T> = { data?: T[]; total: number }
export type PageQuery = { pageNo?: number; pageSize?: number }

/** What the mall has said. An answer without content does not mean that there is nothing. */
export function answered<T>(answer: T | undefined) {
  if (!answer) throw new RequestError('request.empty', '服务暂无响应，请稍后重试')
  return answer
}

/** The rows of one page. */
export const rowsOf = <T>(answer: Partial<Paged<T>> | undefined) => answered(answer).data ?? []

/** The same page, each of its rows read as the client wants it. */
export const mapRows = <T, Row>(answer: Paged<T> | undefined, read: (row: T) => Row) => ({
  ...answered(answer),
  data: rowsOf(answer).map(read),
})

/** For services that answer `{}` in place of an empty list: `flow<Bill[]>('…').then(listOf)`. */
export const listOf = <T>(answer: T[] | undefined) => (Array.isArray(answer) ? answer : [])

type Order = { field: string; fields?: readonly string[]; asc: boolean }
/** A field of the answer, by name; one that holds records names the fields wanted of them, too. */
export type Field = string | { name: string; fields?: readonly Field[]; page?: { curPage: number; pageSize: number } }

export const newestFirst: Order = { field: 'updatedAt', fields: ['updatedAt', 'id'], asc: false }

/**
 * The argument of a paged operation: `flow('…', paged(query))` for lists, `paged({ pageSize: 1 })` for a count. What else
 * the query holds are the conditions. `fields` are those that the answer is to hold, where the operation wants them named.
 */
export const paged = <Query extends object>(
  { pageNo = 1, pageSize = 10, ...conditions }: Query & PageQuery,
  order?: Order,
  fields?: readonly Field[],
) => ({
  queryParams: {
    page: { no: pageNo, size: pageSize },
    ...(order && { order }),
    ...(fields && { select: { fields: fields.map(fieldOf) } }),
  },
  ...conditions,
})

/** The argument of an operation that answers one record, of which it wants the fields named: `controller('…', 'findOne', selected(fields, { id }))`. */
export const selected = <Query extends object>(fields: readonly Field[], query: Query) => ({
  queryParams: { select: { fields: fields.map(fieldOf) } },
  ...query,
})

const fieldOf = (field: Field): object =>
  typeof field === 'string' ? { name: field } : { ...field, ...(field.fields && { fields: field.fields.map(fieldOf) }) }

// Typed values: how the platform takes a condition.
export const only = <T>(value: T) => ({ type: 'One', value }) as const
export const anyOf = <T>(...values: T[]) => ({ type: 'Collection', values }) as const
/** Moments in milliseconds; either may be open. */
export const between = (startValue?: number, endValue?: number) =>
  ({ type: 'Range', rangeValue: { startValue, endValue } }) as const
