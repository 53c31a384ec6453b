import { func, mapRows, type Paged, type PageQuery, pagedQuery } from '@/core/operations'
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

/** Rebates on purchases. */
export type RebateRule = {
  id: number
  rebateRuleName?: string
  rebateRuleType?: RuleType
  createdAt?: number
  effectiveTime?: number
  startTime?: number
  endTime?: number
  /** The business plate that runs it. */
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

/** A target group of a rule, and its terms. */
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

/** Terms of a rule. Each type uses a part of these fields. */
export type RebateTerms = {
  /** Type of the customers, for rows that do not specify it. */
  clientType?: keyof typeof rules.CLIENT_TYPE_MAP
  bindConfigType?: rules.GoodsKind
  reachWay?: keyof typeof EXAMINE_BATCH_REACH_WAY_MAP
  rebateLadderWay?: LadderWay
  ladderRuleList?: { ladderBeginCount?: number; ladderEndCount?: number }[]
  // The required, the reached and the missing value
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
  /** The discount applies to other goods. */
  isOtherScopeDiscount?: boolean
  otherScopeType?: rules.GoodsKind
  otherScopeList?: OtherScope[]
  /** One entry per item of `otherScopeList`, in the same order. */
  rebateConfigPreferential?: { reachRebateValues?: QuotaStep[] }[]
  reachRebateValue?: number
  reachUnit?: Unit
  ladderRuleTOS?: (ClientQuota & { ladderScope?: string; ladderBeginCount?: number; ladderEndCount?: number })[]
  LadderReachRebateValues?: QuotaStep[]
  // Combinations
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

/** The rebate that a dealer has earned under a rule. */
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

/** A dealer whose purchases contributed to the rebate. */
export type RebateAccountSource = { ownerEntity?: { entityName?: string; entityCode?: string }; contributionAmt?: Money }

/** An order that was partly paid with the rebate. */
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

/** A company that may use the rebate, or no longer may. */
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
    pagedQuery({ ...query, rebateRuleName: name, rebateRuleType: type }),
  ).then(withNameAndType)

/** The only operation that counts its pages from 0. */
export const getRebateAccount = ({ name, type, pageNo = 1, ...query }: RuleQuery) =>
  func<Paged<RebateRuleAccount>>(
    'domain_rebate2b_PCPageRebateRuleAccountFunc',
    pagedQuery({ ...query, pageNo: pageNo - 1, rebateRuleName: name, rebateRuleType: type }),
  ).then(withNameAndType)

const withNameAndType = <Rule extends { rebateRuleName?: string; rebateRuleType?: RuleType }>(answer?: Paged<Rule>) =>
  mapRows(answer, rule => ({ ...rule, name: rule.rebateRuleName, type: rule.rebateRuleType }))

export const getRebateDetail = (id: Id) => func<RebateRule>('domain_rebate2b_PCRebateRuleDetailFunc', { id })

/** Totals over all accounts; null if the dealer has none. */
export const getRebateRuleAccount = async () =>
  (await func<Partial<RebateRuleAccount>>('domain_rebate2b_PCFindParentRebateRuleAccountFunc')) ?? null

export const getRebateAccountDetail = (id: Id) =>
  func<RebateRuleAccount>('domain_rebate2b_PCRebateRuleAccountDetailFunc', { id: Number(id) })

export const getRebateAccountSourceDetail = (query: PageQuery & { rebateRuleBO: Reference }) =>
  func<Paged<RebateAccountSource>>('domain_rebate2b_PCRebateRuleAccountSourcePageDetailFunc', pagedQuery(query))

export const getRebateUsage = (query: PageQuery & { rebateRuleAccountBO: Reference }) =>
  func<Paged<RebateOrderUsage>>('domain_rebate2b_PCRebateRuleAccountOrderUsagePageFunc', pagedQuery(query))

export const getRebateUsageDetail = (query: PageQuery & { rebateRuleOperationBO: Reference }) =>
  func<Paged<RebateUsageLine>>('domain_rebate2b_PCRebateRuleAccountOrderUsageDetailFunc', pagedQuery(query))

export const getRebateRuleAuthorizedRelation = (query: PageQuery & { rebateRule: Reference }) =>
  func<Paged<RebateAuthorizedRelation>>('domain_rebate2b_PCPageRebateRuleAuthorizedRelationFunc', pagedQuery(query))

type Authorization = { useEntity: Reference; status: 'AUTHORIZED' | 'RELEASE_AUTHORIZED'; rebateRule: Reference }

export const rebateRuleAuthorizedRelationAuth = (authorization: Authorization) =>
  func('domain_rebate2b_PCRebateRuleAuthorizedRelationAuthFunc', authorization)
