import type { ContentfulStatusCode } from 'hono/utils/http-status'
import { z } from 'zod/v4'
import { type ArgumentOf, record, type Schema } from './arguments'
import type { Account, Session, World } from './world/world'

/** The context of a request. */
export type Caller = {
  world: World
  session: Session
  /** The signed-in account. Throws a 401 for guests. */
  user: Account
  /** The signed-in account, undefined for guests. */
  visitor?: Account
  /** Origin of the request, e.g. `http://localhost:8081`. */
  origin: string
  request: Request
}

/** Handles an operation. Returns the payload, or a `Response` to skip the envelope. */
export type Handler<Argument> = (argument: Argument, caller: Caller) => unknown

export type Operation = { method: string; path: string; takes: z.ZodType; answer: Handler<never> }

/** All operations in the order of their registration. `createMall` serves them. */
export const operations: Operation[] = []

/**
 * `takes` is the schema of the argument, as a table of its fields. Unknown fields are rejected. The platform's operations expect
 * a list around this record, other paths the plain record. Any other schema, such as a list, describes the whole body.
 */
type Register<Name extends string[]> = <T extends Schema>(
  ...call: [...name: Name, takes: T, answer: Handler<ArgumentOf<T>>]
) => void

/** The argument comes from the query string of a GET, or from the JSON body. Paths can contain parameters like `:id`. */
export const get: Register<[path: string]> = (path, takes, answer) => register('GET', path, takes, answer)
export const post: Register<[path: string]> = (path, takes, answer) => register('POST', path, takes, answer)
export const put: Register<[path: string]> = (path, takes, answer) => register('PUT', path, takes, answer)

export const flow: Register<[name: string]> = (name, takes, answer) => platform(`flow/${name}`, takes, answer)
export const func: Register<[name: string]> = (name, takes, answer) => platform(`func/${name}`, takes, answer)
export const controller: Register<[name: string, operation: string]> = (name, operation, takes, answer) =>
  platform(`logicController/${name}/${operation}`, takes, answer)

function platform(path: string, takes: Schema, answer: Handler<never>) {
  const argument = schemaOf(takes)
  const body = argument instanceof z.ZodObject ? z.tuple([argument]).transform(([only]) => only) : argument
  register('POST', `/api/orvane/${path}`, body, answer)
}

const register = (method: string, path: string, takes: Schema, answer: Handler<never>) =>
  operations.push({ method, path, takes: schemaOf(takes), answer })

const schemaOf = (takes: Schema) => (takes instanceof z.ZodType ? takes : record(takes))

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code: string,
    readonly status: ContentfulStatusCode,
  ) {
    super(message)
  }
}

/** Aborts the operation. The client shows the message. */
export function refuse(message: string, code = 'mall.refused', status: ContentfulStatusCode = 200): never {
  throw new Refusal(message, code, status)
}

export type PageQuery = { pageNo?: number; pageSize?: number; queryParams?: Partial<Paging> }
type Paging = { page: { no?: number; size?: number }; order: { field?: string } }

/** Returns the requested page of the rows. */
export function page<Row>(rows: Row[], query?: PageQuery) {
  const asked = query?.queryParams?.page
  const size = Number(asked?.size ?? query?.pageSize ?? 10) || rows.length
  const start = (Number(asked?.no ?? query?.pageNo ?? 1) - 1) * size
  return { data: rows.slice(start, start + size), total: rows.length }
}

type Fields = { name: string; fields?: Fields }[]
export type Selection = { queryParams?: { select?: { fields: Fields } }; search?: Selection }

/** Reduces an answer, or each of its rows, to the requested fields. Returns everything if no fields are requested. */
export function pick(answer: unknown, fields?: Fields): unknown {
  if (!fields || typeof answer !== 'object' || answer === null) return answer
  if (Array.isArray(answer)) return answer.map(row => pick(row, fields))
  if ('data' in answer && 'total' in answer) return { ...answer, data: pick(answer.data, fields) }
  const record = new Map(Object.entries(answer))
  return Object.fromEntries(fields.map(({ name, fields: inner }) => [name, pick(record.get(name), inner)]))
}

/** Data that only one file needs: created on first access, separately for each world. */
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

/** A record with its id, and the id of the company or person that owns it. */
export type Owned<Fields> = Fields & { id: number; ownerId: number }

/**
 * Records shared by the accounts of a company, oldest first. Other companies can neither see nor change them. `name` appears in
 * error messages, `create` returns the initial records of each company. Specify the type if a field is optional.
 */
export const companyRecords = <Fields extends object>(name: string, create: Create<Fields>) =>
  ownedRecords(name, ({ entity }) => entity.entityId, create)

/** Records that belong to a single person. */
export const personalRecords = <Fields extends object>(name: string, create: Create<Fields>) =>
  ownedRecords(name, ({ id }) => id, create)

type Create<Fields> = (owner: Account, world: World) => Fields[]

function ownedRecords<Fields extends object>(name: string, ownerOf: (account: Account) => number, create: Create<Fields>) {
  const all = records(world => {
    // Accounts registered later start without records.
    const first = world.accounts.filter(({ key, mobile }) => key !== mobile)
    const owners = new Map(first.toReversed().map(account => [ownerOf(account), account]))
    return [...owners].flatMap(([ownerId, owner]) =>
      create(owner, world).map((fields): Owned<Fields> => ({ ...fields, id: world.newId(), ownerId })),
    )
  })
  /** The records of an account; none for guests. */
  const of = (world: World, account?: Account) => all(world).filter(({ ownerId }) => account && ownerId === ownerOf(account))
  const own = ({ world, user }: Caller) => of(world, user)
  const find = (caller: Caller, id: unknown) => own(caller).find(known => known.id === Number(id)) ?? refuse(`${name}不存在`)
  return {
    all,
    of,
    own,
    find,
    add({ world, user }: Pick<Caller, 'world' | 'user'>, fields: Fields) {
      const added: Owned<Fields> = { ...fields, id: world.newId(), ownerId: ownerOf(user) }
      all(world).push(added)
      return added
    },
    remove(caller: Caller, ...ids: unknown[]) {
      const kept = all(caller.world)
      for (const record of ids.map(id => find(caller, id))) kept.splice(kept.indexOf(record), 1)
      return true
    },
  }
}

/** Makes one of the owner's records the default. */
export function makeDefault<T extends { isDefault: boolean }>(own: T[], chosen: T) {
  for (const record of own) record.isDefault = record === chosen
  return true
}

/** The fields that the client reads: `return { … } satisfies FieldsReadOf<TradeOrder>` reports those that are missing. */
export type FieldsReadOf<T> = { [Field in keyof Required<T>]: unknown } & Record<string, unknown>
