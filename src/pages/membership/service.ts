import { flow, func, listOf, type Paged, type PageQuery, pagedQuery, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { Money } from '@/vocabulary/formatPrice'
import { type LevelConditions, type LevelUpCondition, levelConditionsOf } from './levels'

export type MemberLevel = {
  id: number
  levelName?: string
  levelIcon?: string
  /** Lower levels have a lower weight. Lists of levels return it in `levelWeight`. */
  weight?: number
  levelWeight?: { weight?: number }
  levelTemplate?: { id: number }
  upCondition?: LevelUpCondition
}

type Customer = {
  person?: { personNickname?: string }
  /** Starts with the customer's current level. */
  levelList?: { level?: MemberLevel; levelTemplate?: { id: number } }[]
}

export const getDetailById = async (id: number) => (await flow<Customer>('customer_QueryCustomerFlow', { id })) ?? {}

export type MemberRight = { name?: string; benefitIcon?: string; description?: string }

/** In display order. */
export const getRightsListByLevel = (id?: Id) =>
  func<MemberRight[]>('marketing_QueryBenefitByLevelFunc', id === undefined ? {} : { id: Number(id) }).then(listOf)

/** All levels of a ladder, lowest first. */
export const getLevelList = async (templateId?: number) => {
  const query = {
    levelTemplate: { id: templateId },
    levelStatusDict: 'ENABLED',
    queryParams: { order: { field: 'weight', asc: true } },
  }
  return rowsOf(await flow<Paged<MemberLevel>>('customer_PagingLevelManageFlow', query))
}

type Climb = { customerId: number; templateId?: number; levels: readonly MemberLevel[]; levelId: number }

/** The step from the current level to the next one. For the highest level its own conditions. */
export async function getNextStep({ customerId, level }: { customerId: number; level?: MemberLevel }): Promise<LevelConditions> {
  if (!level) return {}
  const templateId = level.levelTemplate?.id
  const levels = await getLevelList(templateId)
  const held = levels.findIndex(({ id }) => id === level.id)
  return compare({ customerId, templateId, reached: levels[held], from: levels[held + 1] && levels[held] })
}

/** The step into a level from the one below. The lowest level has no conditions. */
export const getStepToLevel = ({ levels, levelId, ...climb }: Climb) => {
  const position = levels.findIndex(({ id }) => id === levelId)
  return compare({ ...climb, reached: levels[position], from: levels[position - 1] })
}

type Comparison = Pick<Climb, 'customerId' | 'templateId'> & {
  reached?: MemberLevel
  /** Compares the customer's figures with the level above this one. Omit it to skip the comparison. */
  from?: MemberLevel
}
type Difference = { nextLevelDifference?: LevelUpCondition; nextLevel?: MemberLevel }

async function compare({ customerId, templateId, reached, from }: Comparison): Promise<LevelConditions> {
  const query = { ownerId: customerId, levelTemplateId: templateId, currentLevelId: from?.id }
  const answer = from && (await flow<Difference>('customer_QueryLevelUpDifferenceFlow', query))
  return levelConditionsOf(answer?.nextLevelDifference ?? reached?.upCondition, answer?.nextLevel?.levelName)
}

export async function getMembership(customerId: number): Promise<{ nickname?: string; level?: MemberLevel }> {
  const { person, levelList = [] } = await getDetailById(customerId)
  return { nickname: person?.personNickname, level: levelList[0]?.level }
}

/** The customer's growth points on their ladder. */
export const getGrowth = (customerId: number, templateId?: number) =>
  flow<{ currentExp?: number; nextLevel?: unknown }>('customer_CountExperienceAmtForCustomerFlow', {
    customer: { id: customerId },
    levelTemplate: { id: templateId },
  })

/** The customer's ladder and position on it, or -1 if their level is not part of it. */
export async function getLadder(customerId: number) {
  const [held] = (await getDetailById(customerId)).levelList ?? []
  const levels = held ? await getLevelList(held.levelTemplate?.id) : []
  return { levels, held: levels.findIndex(({ id }) => id === held?.level?.id) }
}

// Paid membership

export type PayingMember = {
  isPaid?: boolean
  status?: 'EFFECTIVE' | 'EXPIRED' | 'INEFFECTIVE'
  expiredAt?: number
  /** HTML description of the benefits. */
  desc?: string
}

type ServiceRecord = {
  paidServiceRecordStatusDict?: PayingMember['status']
  expiredAt?: number
  paidService?: { paidServiceDesc?: string }
}

export async function getPayingMemberInfo(id: number): Promise<PayingMember> {
  const answer = await flow<Paged<{ isPaid?: boolean; serviceRecord?: ServiceRecord }>>('customer_PageCustomerFlow', { id })
  const row = listOf(answer?.data)[0]
  if (!row) return {}
  const { paidServiceRecordStatusDict: status = 'INEFFECTIVE', expiredAt, paidService } = row.serviceRecord ?? {}
  return { isPaid: row.isPaid, status, expiredAt, desc: paidService?.paidServiceDesc }
}

/** The item that sells the membership. Undefined if none is on sale. */
export async function findMembershipItem() {
  const service = await func<{ id?: number }>('customer_QueryOnePaidServiceBOBuiltInFunc', {
    paidServiceStatusDict: { value: 'ENABLED' },
  })
  if (!service?.id) return undefined
  const found = await func<{ item?: { id: number }; shop?: { id: number } }>('b2b_item_RenderItemByPaidServicePeriodCodeFunc', {
    value: service.id,
  })
  return found?.item && { itemId: found.item.id, shopId: found.shop?.id }
}

// Points

/** The customer's points, those that expire within `day` days, and the level for the card. */
export async function getPoints({ customerId, day }: { customerId: number; day: number }) {
  const customer = { id: customerId }
  const ofAccount = async () => {
    const type = await func<{ id: number }>('customer_QueryIntegralAccountTypeCodeFunc')
    const query = { customer, day: { value: day }, assetsAccountType: { id: type?.id } }
    return Promise.all([
      func<{ availableAmt?: Money }>('customer_QueryAssetsAccountByCustomFunc', { customer, accountType: { id: type?.id } }),
      flow<{ value?: number }>('customer_CountExpiringPointFlow', query, { quiet: true }).catch(() => undefined),
    ])
  }
  // Neither the level nor the expiring points are essential.
  const [[account, expiring], holder] = await Promise.all([ofAccount(), getDetailById(customerId).catch(() => undefined)])
  return {
    available: account?.availableAmt?.value ?? 0,
    expiring: expiring?.value ?? 0,
    level: holder?.levelList?.[0]?.level,
  }
}

/** Points earned (UP) or spent (DOWN). */
export type PointsDirection = 'UP' | 'DOWN'
export type PointsRecord = {
  transDetailReason?: string
  /** Earned. */
  totalAmt?: Money
  /** Spent. */
  debtAmt?: Money
  tradedAt?: number
  expiredAt?: number
}

export const getPointPaging = ({ customerId, type, ...page }: PageQuery & { customerId: number; type: PointsDirection }) =>
  flow<Paged<PointsRecord>>(
    'customer_ListTransDetailFlow',
    pagedQuery({ ...page, customer: { id: customerId }, transRuleOperateTypeDict: type }),
  )
