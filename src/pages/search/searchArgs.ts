import type { PageQuery } from '@/core/operations'
import type { Pages } from '@/core/pages'

export type Sort = 'NEW_ITEM_DESC' | 'PRICE_ASC' | 'PRICE_DESC'
type Id = number | string

/** One search: what the page was opened with, and the filters chosen since. */
export type SearchArgs = PageQuery & {
  keyword?: string
  /** Only in this shop. */
  shopId?: Id
  /** Where the buyer wants to receive, when that is not the address of the whole client. */
  addressId?: Id
  /** "shop" looks for shops in place of products. */
  itemSearchSortDict?: Sort | 'shop' | ''
  frontCategoryId?: Id | Id[]
  campaignId?: Id
  activityId?: Id
  activityDesc?: string
  /** The tab on which a shop's page opens. */
  selectKey?: string
  brandIds?: string[]
  /** Chosen values by attribute. */
  attributes?: Record<string, string[]>
  specAttributes?: { attrKey: string; gte?: string; lte?: string }[]
  lowPrc?: number
  highPrc?: number
}

export function fromRoute({ from, optionalParams, ...params }: Pages['Search']): SearchArgs {
  const args = Object.entries(params).map(([name, value]) => [name, texts.includes(name) ? value : readJson(value)])
  return { ...Object.fromEntries(args), pageNo: 1, pageSize: Number(params.pageSize) || 20 }
}

/** A search as parameters of a page. Lists and records go as JSON: an address can hold nothing else. */
export const toRoute = (args: SearchArgs) =>
  Object.fromEntries(
    Object.entries(args)
      .filter(([, value]) => value !== undefined && value !== '')
      .map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : value]),
  )

/** Everything else is a number, a list or a record, and came back from the address as text. */
const texts = ['keyword', 'activityDesc', 'itemSearchSortDict', 'selectKey']

/** What a text holds; any other value is left as it is. */
function readJson(value: unknown): unknown {
  if (typeof value !== 'string' || !/^([[{]|\d+(\.\d+)?$)/.test(value)) return value
  try {
    return JSON.parse(value)
  } catch {
    return undefined
  }
}

/** The text of the banner over a campaign's products. */
export function activityTextOf(optionalParams?: string) {
  const known = readJson(optionalParams)
  const text = typeof known === 'object' && known && 'activityText' in known ? known.activityText : undefined
  return typeof text === 'string' ? text : ''
}

/** What the searches for products are sent. */
export function toServiceArgs({ selectKey, attributes, frontCategoryId, campaignId, ...args }: SearchArgs) {
  const sent = {
    pageNo: 1,
    pageSize: 20,
    ...args,
    attributes:
      attributes &&
      Object.entries(attributes).flatMap(([group, values]) =>
        Array.isArray(values) ? values.map(value => `${group}:${value}`) : [],
      ),
    frontCategoryId: Array.isArray(frontCategoryId) ? frontCategoryId[0] : frontCategoryId,
    campaignId: Number(campaignId) || undefined,
  }
  return Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== undefined && value !== null && value !== ''))
}
