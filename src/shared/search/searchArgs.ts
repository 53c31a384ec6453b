import type { PageQuery } from '@/core/operations'
import type { Pages } from '@/core/pages'
import { BENEFIT_GROUP_TYPE } from '@/vocabulary/campaigns'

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
  brandIds?: Id[]
  /** Chosen values by attribute. */
  attributes?: Record<string, string[]>
  specAttributes?: { attrKey: string; gte?: string; lte?: string }[]
  lowPrc?: number
  highPrc?: number
}

export function fromRoute({ from, optionalParams, ...params }: Pages['Search']): SearchArgs {
  const args = Object.entries(params).map(([name, value]) => [name, texts.includes(name) ? value : listed(name, readJson(value))])
  return { ...Object.fromEntries(args), pageNo: 1, pageSize: Number(params.pageSize) || 20 }
}

/** A search as parameters of a page. Lists and records go as JSON: an address can hold nothing else. */
export const toRoute = ({ pageNo, pageSize, ...args }: SearchArgs) =>
  Object.fromEntries(
    Object.entries({ ...args, pageSize: pageSize === 20 ? undefined : pageSize })
      .filter(([, value]) => value !== undefined && value !== '' && !isEmpty(value))
      .map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : value]),
  )

const isEmpty = (value: unknown) => typeof value === 'object' && (!value || !Object.keys(value).length)

/** Everything else is a number, a list or a record, and came back from the address as text. */
const texts = ['keyword', 'activityDesc', 'itemSearchSortDict', 'selectKey']

/** Links to a search are also written by hand: with one value where there may be several, or with something else. */
function listed(name: string, value: unknown) {
  if (value === undefined) return undefined
  if (name === 'brandIds') return [value].flat().filter(id => !isRecord(id))
  if (name === 'specAttributes') return [value].flat().filter(isRecord)
  if (name !== 'attributes') return value
  return isRecord(value)
    ? Object.fromEntries(Object.entries(value).map(([group, values]) => [group, [values].flat()]))
    : undefined
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null

/** What a text holds; any other value is left as it is. */
function readJson(value: unknown): unknown {
  if (typeof value !== 'string' || !/^([[{]|\d+(\.\d+)?$)/.test(value)) return value
  try {
    return JSON.parse(value)
  } catch {
    return undefined
  }
}

/** What the cart has told about the campaign whose products are listed. */
function campaignHints(optionalParams?: string): Record<string, unknown> {
  const known = readJson(optionalParams)
  return typeof known === 'object' && known ? { ...known } : {}
}

/** The text of the banner over a campaign's products. */
export function activityTextOf(optionalParams?: string) {
  const { activityText } = campaignHints(optionalParams)
  return typeof activityText === 'string' ? activityText : ''
}

/** What stands for a campaign in the cart. One of which nothing else is known is taken for the platform's. */
export function campaignLineOf(campaignId: Id | undefined, optionalParams?: string) {
  const { businessType = 'B2B', benefitGroupType, benefitId, benefitCampaignLinkId } = campaignHints(optionalParams)
  const name = benefitGroupType === BENEFIT_GROUP_TYPE.shop ? 'selectShopCampaign' : 'selectPlatformCampaign'
  return { businessType, campaign: { [name]: { benefitCampaignLinkId, benefitId, campaignId } } }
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
