import { type Call, RequestError, type RequestOptions, request } from './request'

/** Calls a platform flow: `flow('trade_RenderCartFlow', { … })`. */
export const flow = <T>(name: string, argument?: unknown, options?: RequestOptions) =>
  request<T>(...flowCall(name, argument, options))

/** The arguments of `request` for a flow that is called later. */
export const flowCall = (name: string, argument?: unknown, options?: RequestOptions) =>
  callOf(`/api/orvane/flow/${name}`, argument, options)

/** Calls a platform function. */
export const func = <T>(name: string, argument?: unknown, options?: RequestOptions) =>
  request<T>(...callOf(`/api/orvane/func/${name}`, argument, options))

/** Calls an operation of a platform logic controller: `controller('b2b_partner_MallAddressController', 'paging', { … })`. */
export const controller = <T>(name: string, operation: string, argument?: unknown, options?: RequestOptions) =>
  request<T>(...controllerCall(name, operation, argument, options))

export const controllerCall = (name: string, operation: string, argument?: unknown, options?: RequestOptions) =>
  callOf(`/api/orvane/logicController/${name}/${operation}`, argument, options)

/** Queries one of the platform's models. */
export const loadData = <T>(query: object, options?: RequestOptions) =>
  request<T>('/api/orvane/load-data', { method: 'POST', data: query, ...options })

/** For requests that `useCommit` sends and that succeed without content: returns the bare envelope. */
export const commitOptions: RequestOptions = { isCommit: true, ignoreConvertData: true }

/** The platform expects a list of arguments, with one element or none. */
const callOf = (path: string, argument: unknown, options?: RequestOptions): Call => [
  path,
  { method: 'POST', data: argument === undefined ? [] : [argument], ...options },
]

/** A page of records, as paged operations return it. Some omit an empty list. */
export type Paged<T> = { data?: T[]; total: number }
export type PageQuery = { pageNo?: number; pageSize?: number }

/** Throws if the response has no content. That does not mean that there are no records. */
export function requireContent<T>(answer: T | undefined) {
  if (!answer) throw new RequestError('request.empty', '服务暂无响应，请稍后重试')
  return answer
}

export const rowsOf = <T>(answer: Partial<Paged<T>> | undefined) => requireContent(answer).data ?? []

export const mapRows = <T, Row>(answer: Paged<T> | undefined, read: (row: T) => Row) => ({
  ...requireContent(answer),
  data: rowsOf(answer).map(read),
})

/** For services that return `{}` instead of an empty list: `flow<Bill[]>('…').then(listOf)`. */
export const listOf = <T>(answer: T[] | undefined) => (Array.isArray(answer) ? answer : [])

type Order = { field: string; fields?: readonly string[]; asc: boolean }
/** The name of a field to return. For a field that holds records, their fields have to be listed, too. */
export type Field = string | { name: string; fields?: readonly Field[]; page?: { curPage: number; pageSize: number } }

export const newestFirst: Order = { field: 'updatedAt', fields: ['updatedAt', 'id'], asc: false }

/**
 * The argument of a paged operation: `flow('…', pagedQuery(query))` for lists, `pagedQuery({ pageSize: 1 })` for a count. The other
 * properties of the query are its conditions. `fields` lists the fields to return, for operations that require it.
 */
export const pagedQuery = <Query extends object>(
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

/**
 * The argument of an operation that returns one record and requires a list of fields: `controller('…', 'findOne',
 * selectFields(fields, { id }))`.
 */
export const selectFields = <Query extends object>(fields: readonly Field[], query: Query) => ({
  queryParams: { select: { fields: fields.map(fieldOf) } },
  ...query,
})

const fieldOf = (field: Field): object =>
  typeof field === 'string' ? { name: field } : { ...field, ...(field.fields && { fields: field.fields.map(fieldOf) }) }

// Typed values, the platform's format for conditions.
export const equals = <T>(value: T) => ({ type: 'One', value }) as const
export const anyOf = <T>(...values: T[]) => ({ type: 'Collection', values }) as const
/** Timestamps in milliseconds. Either end may be open. */
export const between = (startValue?: number, endValue?: number) =>
  ({ type: 'Range', rangeValue: { startValue, endValue } }) as const
