import type { ContentfulStatusCode } from 'hono/utils/http-status'
import { z } from 'zod/v4'
import { type ArgumentOf, record, type Takes } from './arguments'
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

export type Operation = { method: string; path: string; takes?: z.ZodType; answer: Handler<never> }

/** In the order of their registration; `createMall` serves them all. */
export const operations: Operation[] = []

/**
 * Between the name and the answer stands what the operation takes; anything else is refused. Fields come in the list that
 * the platform wants around its argument, to other paths plain; what is no table of fields (a list, say) is the whole body.
 */
type Register<Name extends string[]> = {
  <T extends Takes>(...call: [...name: Name, takes: T, answer: Handler<ArgumentOf<T>>]): void
  /** Takes whatever comes. State what it takes instead. */
  <Argument>(...call: [...name: Name, answer: Handler<Argument>]): void
}
type Rest = [takes: Takes, answer: Handler<never>] | [answer: Handler<never>]

/** The argument is the query of a GET, else the JSON body. Paths may have parts like `:id`. */
export const get: Register<[path: string]> = (path: string, ...rest: Rest) => register(['GET'], path, rest)
export const post: Register<[path: string]> = (path: string, ...rest: Rest) => register(['POST'], path, rest)
export const put: Register<[path: string]> = (path: string, ...rest: Rest) => register(['PUT'], path, rest)
export const getOrPost: Register<[path: string]> = (path: string, ...rest: Rest) => register(['GET', 'POST'], path, rest)

export const flow: Register<[name: string]> = (name: string, ...rest: Rest) => platform(`flow/${name}`, rest)
export const func: Register<[name: string]> = (name: string, ...rest: Rest) => platform(`func/${name}`, rest)
export const controller: Register<[name: string, operation: string]> = (name: string, operation: string, ...rest: Rest) =>
  platform(`logicController/${name}/${operation}`, rest)

const platform = (path: string, rest: Rest) =>
  register(['POST'], `/api/orvane/${path}`, rest, fields => z.tuple([record(fields)]).transform(([argument]) => argument))

function register(methods: string[], path: string, rest: Rest, wrapped: (fields: z.ZodRawShape) => z.ZodType = record) {
  const [takes, answer] = rest.length === 2 ? rest : [undefined, ...rest]
  const schema = takes instanceof z.ZodType ? takes : takes && wrapped(takes)
  for (const method of methods) operations.push({ method, path, takes: schema, answer })
}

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
