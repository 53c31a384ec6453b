import { z } from 'zod/v4'
import { flag, paged, text } from './arguments'
import { type Caller, page, post, refuse } from './mall'

type Search = { queryParams?: object }
type Query = { search?: Search; conditionParams?: { value?: unknown }[]; condition?: string }

/** Handlers for generic queries, by model name. */
const models: Record<string, (query: Query, caller: Caller) => object[]> = {}

/** Makes a model available to generic queries: `model('md2b_ShopBO', (_, { world }) => world.shops)`. */
export function model(name: string, rows: (query: Query, caller: Caller) => object[]) {
  models[name] = rows
}

const search = z.strictObject(paged())
const query = {
  modelKey: text,
  viewKey: text.optional(),
  singleResult: flag.optional(),
  condition: text.optional(),
  conditionParams: z.array(z.strictObject({ type: text, value: z.unknown() })).optional(),
  search: search.optional(),
}

post('/api/orvane/load-data', query, (asked, caller) => {
  const rows = models[asked.modelKey] ?? refuse(`模型不存在：${asked.modelKey}`)
  return page(rows(asked, caller), asked.search)
})

model('md2b_ShopBO', (_, { world }) => world.shops.map(({ id, siteName }) => ({ id, shopName: siteName })))
