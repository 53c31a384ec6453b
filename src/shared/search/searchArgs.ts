import type { PageQuery } from '@/core/operations'
import type { Pages } from '@/core/pages'
import { BENEFIT_GROUP_TYPE } from '@/vocabulary/campaigns'

export type Sort = 'NEW_ITEM_DESC' | 'PRICE_ASC' | 'PRICE_DESC'
type Id = number | string

/** A search: the page's parameters and the filters chosen since. */
export type SearchArgs = PageQuery & {
  keyword?: string
  /** Limits the search to this shop. */
  shopId?: Id
  /** Overrides the client's delivery address. */
  addressId?: Id
  /** "shop" searches for shops instead of products. */
  itemSearchSortDict?: Sort | 'shop' | ''
  frontCategoryId?: Id | Id[]
  campaignId?: Id
  activityId?: Id
  activityDesc?: string
  /** The initial tab of a shop's page. */
  selectKey?: string
  brandIds?: Id[]
  /** Selected values by attribute. */
  attributes?: Record<string, string[]>
  specAttributes?: { attrKey: string; gte?: string; lte?: string }[]
  lowPrc?: number
  highPrc?: number
}

export function fromRoute({ from, optionalParams, ...params }: Pages['Search']): SearchArgs {
  const args = Object.entries(params).map(([name, value]) => [name, texts.includes(name) ? value : listed(name, readJson(value))])
  return { ...Object.fromEntries(args), pageNo: 1, pageSize: Number(params.pageSize) || 20 }
}

/** Converts a search to page parameters. Lists and records become JSON, because addresses only contain strings. */
export const toRoute = ({ pageNo, pageSize, ...args }: SearchArgs) =>
  Object.fromEntries(
    Object.entries({ ...args, pageSize: pageSize === 20 ? undefined : pageSize })
      .filter(([, value]) => value !== undefined && value !== '' && !isEmpty(value))
      .map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : value]),
  )

const isEmpty = (value: unknown) => typeof value === 'object' && (!value || !Object.keys(value).length)

/** Parameters that are plain text. All others are numbers, lists or records in JSON. */
const texts = ['keyword', 'activityDesc', 'itemSearchSortDict', 'selectKey']

/** Links may be written by hand, so a list may be a single value or invalid. */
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

/** Parses JSON in a string; returns any other value unchanged. */
function readJson(value: unknown): unknown {
  if (typeof value !== 'string' || !/^([[{]|\d+(\.\d+)?$)/.test(value)) return value
  try {
    return JSON.parse(value)
  } catch {
    return undefined
  }
}

/** Details of the campaign that the cart page has passed on. */
function campaignHints(optionalParams?: string): Record<string, unknown> {
  const known = readJson(optionalParams)
  return typeof known === 'object' && known ? { ...known } : {}
}

/** The banner text above a campaign's products. */
export function activityTextOf(optionalParams?: string) {
  const { activityText } = campaignHints(optionalParams)
  return typeof activityText === 'string' ? activityText : ''
}

/** The cart line that represents a campaign. Without further details it is assumed to be a platform campaign. */
export function campaignLineOf(campaignId: Id | undefined, optionalParams?: string) {
  const { businessType = 'B2B', benefitGroupType, benefitId, benefitCampaignLinkId } = campaignHints(optionalParams)
  const name = benefitGroupType === BENEFIT_GROUP_TYPE.shop ? 'selectShopCampaign' : 'selectPlatformCampaign'
  return { businessType, campaign: { [name]: { benefitCampaignLinkId, benefitId, campaignId } } }
}

/** The arguments of the product search request. */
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
