import type { ContentfulStatusCode } from 'hono/utils/http-status'
import type { Account, Session, World } from './world/world'

/** Who calls, and from where. */
export type Caller = {
  world: World
  session: Session
  /** The signed-in account; reading it refuses a guest with 401. */
  user: Account
  /** The signed-in account, or nothing for a guest. */
  visitor?: Account
  /** Origin of the request, such as `http://localhost:8081`. */
  origin: string
  /** Parts of the path and fields of the query, by name. */
  params: Record<string, string>
  /** The JSON body as it came; `argument` is what the platform's list around it held. */
  body: unknown
  request: Request
}

/** Answers one operation: the payload, or a whole `Response` where the mall answers without its envelope. */
export type Handler<Argument> = (argument: Argument, caller: Caller) => unknown

/** Operations in the order of their registration; `createMall` serves them all. */
export const operations: { method: string; path: string; answer: Handler<never> }[] = []

const register =
  (...methods: string[]) =>
  <Argument>(path: string, answer: Handler<Argument>) => {
    for (const method of methods) operations.push({ method, path, answer })
  }

/** The argument is the query of a GET, else the JSON body. Paths may have parts like `:id`. */
export const get = register('GET')
export const post = register('POST')
export const put = register('PUT')
export const getOrPost = register('GET', 'POST')

export const flow = <Argument>(name: string, answer: Handler<Argument>) => post(`/api/orvane/flow/${name}`, answer)
export const func = <Argument>(name: string, answer: Handler<Argument>) => post(`/api/orvane/func/${name}`, answer)
export const controller = <Argument>(name: string, operation: string, answer: Handler<Argument>) =>
  post(`/api/orvane/logicController/${name}/${operation}`, answer)

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code: string,
    readonly status: ContentfulStatusCode,
  ) {
    super(message)
  }
}

/** Ends the operation: the client shows the message. */
export function refuse(message: string, code = 'mall.refused', status: ContentfulStatusCode = 200): never {
  throw new Refusal(message, code, status)
}

export type PageQuery = { pageNo?: number; pageSize?: number; queryParams?: Partial<Paging> }
type Paging = { page: { no?: number; size?: number }; order: { field?: string } }

/** The asked page of some rows. */
export function page<Row>(rows: Row[], query?: PageQuery) {
  const asked = query?.queryParams?.page
  const size = Number(asked?.size ?? query?.pageSize ?? 10) || rows.length
  const start = (Number(asked?.no ?? query?.pageNo ?? 1) - 1) * size
  return { data: rows.slice(start, start + size), total: rows.length }
}

/** Records that an area keeps for itself: made when first asked for, anew in every world. */
export function records<T>(create: (world: World) => T) {
  const kept = new WeakMap<World, T>()
  return (world: World) => {
    const known = kept.get(world)
    if (known) return known
    const made = create(world)
    kept.set(world, made)
    return made
  }
}

/** Records that belong to companies: people see and change only those of their own. `name` is what a refusal calls one. */
export function companyRecords<T extends { id: number; entityId: number }>(name: string, create: (world: World) => T[]) {
  const all = records(create)
  const own = ({ world, user }: Caller) => all(world).filter(({ entityId }) => entityId === user.entity.entityId)
  const find = (caller: Caller, id: unknown) => own(caller).find(known => known.id === Number(id)) ?? refuse(`${name}不存在`)
  return {
    all,
    own,
    find,
    add(caller: Caller, record: Omit<T, 'id' | 'entityId'>) {
      const added = { ...record, id: caller.world.newId(), entityId: caller.user.entity.entityId } as T
      all(caller.world).push(added)
      return added
    },
    remove(caller: Caller, id: unknown) {
      const records = all(caller.world)
      records.splice(records.indexOf(find(caller, id)), 1)
      return true
    },
  }
}

/** What the client reads of a record: `return { … } satisfies Reads<TradeOrder>` names each field that the mall forgot. */
export type Reads<T> = { [K in keyof Required<T>]: unknown } & Record<string, unknown>
