import { func, mapRows, type Paged, type PageQuery, paged } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { RuleQuery } from '@/shared/rules/RuleListPage'
import type { ScopeEntry } from '@/shared/rules/ScopeCard'
import type { Unit } from '@/shared/rules/terms'
import type { CodeOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type * as rules from '@/vocabulary/promotionRules'
import type { REBATE_RULE_TYPE } from '@/vocabulary/rebateRules'
import type {
  EXAMINE_BATCH_REACH_WAY_MAP,
  LadderWay,
  REBATE_CALC_PRICE,
  REBATE_CALC_WAY_DICT,
  REBATE_MERGE_CALC_TYPE_DICT,
  RELATION_STATES,
} from './words'

type RuleType = CodeOf<typeof REBATE_RULE_TYPE>

/** What is paid back for what has been bought. */
export type RebateRule = {
  id: number
  rebateRuleName?: string
  rebateRuleType?: RuleType
  createdAt?: number
  effectiveTime?: number
  startTime?: number
  endTime?: number
  /** The business plate that it belongs to. */
  authorizationFromId?: { bizGroupName?: string }
  shops?: { shopName?: string }[]
  applyDeliveryStorehouseList?: { storehouseName?: string }[]
  deliveryWayList?: string[]
  paymentWayList?: string[]
  applyDeliveryAreaType?: keyof typeof rules.APPLY_AREA_TYPE_MAP
  applyAreaShowList?: { districtName?: string }[]
  applyCustomerGroupType?: keyof typeof rules.APPLY_CUSTOMER_GROUP_TYPE_MAP
  applyCustomerGroupList?: { name?: string }[]
  remark?: string
  clientWayList?: RebateClientLine[]
}

/** Whom a rule is for, and what they get. */
export type RebateClientLine = {
  clientType?: keyof typeof rules.CLIENT_TYPE_MAP
  promotionAmt?: number | string
  clientScopeList?: ClientScope[]
  clientConfigList?: RebateRuleConfig[]
}

export type ClientScope = {
  clientUseType?: 'WHITE' | 'BLACK'
  scopeId?: Id
  scopeName?: string
  promotionAmt?: number | string
}

export type RebateRuleConfig = {
  ruleConfigName?: string
  ruleConfigType?: rules.GoodsKind
  configScopeList?: (ScopeEntry & {
    clientUseType?: 'WHITE' | 'BLACK' | 'BIND_WHITE' | 'BIND_BLACK'
    skuJson?: ScopeEntry
    categoryJson?: ScopeEntry
  })[]
  ruleConfigTO?: RebateTerms
}

/** How a rule works out what it pays back. Each type has its own part of these. */
export type RebateTerms = {
  /** Of those whom the line is for, where their own row does not say it. */
  clientType?: keyof typeof rules.CLIENT_TYPE_MAP
  bindConfigType?: rules.GoodsKind
  reachWay?: keyof typeof EXAMINE_BATCH_REACH_WAY_MAP
  rebateLadderWay?: LadderWay
  ladderRuleList?: { ladderBeginCount?: number; ladderEndCount?: number }[]
  // What is to be reached, has been, and is still missing
  reachCalcValue?: number
  usedReachCalcValue?: number
  difReachCalcTag?: number
  participationPriceType?: string[]
  contractOrderIsRebate?: boolean
  isMergeCalc?: boolean
  mergeCalcType?: keyof typeof REBATE_MERGE_CALC_TYPE_DICT
  calculateDiscountType?: string
  rebateCalcWay?: keyof typeof REBATE_CALC_WAY_DICT
  rebateCalcPrice?: keyof typeof REBATE_CALC_PRICE
  saleUpperLimit?: number
  isAllDelivery?: boolean
  isLimitOrderTime?: boolean
  startOrderTime?: number
  endOrderTime?: number
  /** Other goods get the discount. */
  isOtherScopeDiscount?: boolean
  otherScopeType?: rules.GoodsKind
  otherScopeList?: OtherScope[]
  /** One for each of the other goods, in their order. */
  rebateConfigPreferential?: { reachRebateValues?: QuotaStep[] }[]
  reachRebateValue?: number
  reachUnit?: Unit
  ladderRuleTOS?: (ClientQuota & { ladderScope?: string; ladderBeginCount?: number; ladderEndCount?: number })[]
  LadderReachRebateValues?: QuotaStep[]
  // Bought together
  isLimitTotalQty?: boolean
  masterTotalQty?: number
  calcRatioValue?: number
  bindReachUnit?: Unit
  rankRewards?: { rebateStep?: number | string; reachRebateValue?: number }[]
}

export type OtherScope = {
  scopeCode?: string
  scopeName?: string
  reachRebateValue?: number
  reachUnit?: Unit | string
  pricePlanList?: { reachRebateValue?: number }[]
}
export type QuotaStep = { ladderScope?: string; preferentialConfigReachRebateValueTOS?: ClientQuota[] }
export type ClientQuota = {
  clientType?: keyof typeof rules.CLIENT_TYPE_MAP
  objAssembleTOList?: { name?: string; entityName?: string }[]
  reachRebateValue?: number
}

/** What a dealer has earned under a rule. */
export type RebateRuleAccount = {
  id: number
  rebateRuleBO?: { id?: number; rebateRuleName?: string }
  rebateRuleName?: string
  rebateRuleType?: RuleType
  totalAmt?: Money
  frozenAmt?: Money
  usedAmt?: Money
  availableAmt?: Money
  createdAt?: number
  updatedAt?: number
}

/** A dealer whose purchases have earned some of it. */
export type RebateAccountSource = { ownerEntity?: { entityName?: string; entityCode?: string }; contributionAmt?: Money }

/** An order that was paid from it in part. */
export type RebateOrderUsage = { id: number; sourceOrderCode?: string; shopBO?: { shopName?: string }; changeAmt?: Money }

export type RebateUsageLine = {
  skuCode?: string
  skuName?: string
  categoryCode?: string
  categoryName?: string
  sourceSkuQty?: number
  sourceSkuUnit?: Unit
  sourceSkuAmt?: Money
  changeAmt?: Money
}

/** A unit that may spend from it, or no longer may. */
export type RebateAuthorizedRelation = {
  id: number
  ownerEntity?: { entityName?: string }
  useEntity?: { id: number; entityName?: string }
  status?: CodeOf<typeof RELATION_STATES>
}

type Reference = { id: Id }

export const getRebateRuleList = ({ name, type, ...query }: RuleQuery) =>
  func<Paged<RebateRule>>(
    'domain_rebate2b_PCPagingRebateRuleFunc',
    paged({ ...query, rebateRuleName: name, rebateRuleType: type }),
  ).then(named)

/** This operation alone counts its pages from 0. */
export const getRebateAccount = ({ name, type, pageNo = 1, ...query }: RuleQuery) =>
  func<Paged<RebateRuleAccount>>(
    'domain_rebate2b_PCPageRebateRuleAccountFunc',
    paged({ ...query, pageNo: pageNo - 1, rebateRuleName: name, rebateRuleType: type }),
  ).then(named)

const named = <Rule extends { rebateRuleName?: string; rebateRuleType?: RuleType }>(answer?: Paged<Rule>) =>
  mapRows(answer, rule => ({ ...rule, name: rule.rebateRuleName, type: rule.rebateRuleType }))

export const getRebateDetail = (id: Id) => func<RebateRule>('domain_rebate2b_PCRebateRuleDetailFunc', { id })

/** The sums over all accounts; a dealer may have none. */
export const getRebateRuleAccount = async () =>
  (await func<Partial<RebateRuleAccount>>('domain_rebate2b_PCFindParentRebateRuleAccountFunc')) ?? null

export const getRebateAccountDetail = (id: Id) =>
  func<RebateRuleAccount>('domain_rebate2b_PCRebateRuleAccountDetailFunc', { id: Number(id) })

export const getRebateAccountSourceDetail = (query: PageQuery & { rebateRuleBO: Reference }) =>
  func<Paged<RebateAccountSource>>('domain_rebate2b_PCRebateRuleAccountSourcePageDetailFunc', paged(query))

export const getRebateUsage = (query: PageQuery & { rebateRuleAccountBO: Reference }) =>
  func<Paged<RebateOrderUsage>>('domain_rebate2b_PCRebateRuleAccountOrderUsagePageFunc', paged(query))

export const getRebateUsageDetail = (query: PageQuery & { rebateRuleOperationBO: Reference }) =>
  func<Paged<RebateUsageLine>>('domain_rebate2b_PCRebateRuleAccountOrderUsageDetailFunc', paged(query))

export const getRebateRuleAuthorizedRelation = (query: PageQuery & { rebateRule: Reference }) =>
  func<Paged<RebateAuthorizedRelation>>('domain_rebate2b_PCPageRebateRuleAuthorizedRelationFunc', paged(query))

type Authorization = { useEntity: Reference; status: 'AUTHORIZED' | 'RELEASE_AUTHORIZED'; rebateRule: Reference }

export const rebateRuleAuthorizedRelationAuth = (authorization: Authorization) =>
  func('domain_rebate2b_PCRebateRuleAuthorizedRelationAuthFunc', authorization)
