import type { RebateRule, RebateRuleAccount, RebateUsageLine } from '@/pages/rebates/service'
import { id, none, number, oneOf, paged, period, reference, text } from './arguments'
import { type Caller, companyRecords, type FieldsReadOf, func, page, records, refuse } from './mall'
import { newOrderCode } from './orders/newOrder'
import { orders } from './orders/orderBook'
import { categoryOf, dealers, excludedItems, matches, placesOf, type ScopeKind, scopesOf } from './ruleScopes'
import type { Item, Sku } from './world/goods'
import { amount, distribute, sum } from './world/money'
import type { World } from './world/world'

const day = 86400000

const types = [
  'ARRIVAL_QUANTITY',
  'ANNUAL_INCENTIVES',
  'BIND_REACH',
  'RANK_REWARD',
  'PROMOTION_SUPPORT',
  'PROMOTION_SUPPORT_MONTH',
  'PROMOTION_SUPPORT_YEAR',
] as const
type Type = (typeof types)[number]

// Terms of the rebate rules, one of each type

const piece = { unitName: '件' }
const reach = {
  reachWay: 'SALES_VOLUME',
  rebateLadderWay: 'SINGLE',
  reachCalcValue: 2000,
  usedReachCalcValue: 1260,
  difReachCalcTag: 740,
  participationPriceType: ['DEALER_PRICE', 'PROMOTIONAL_PRICE'],
  isMergeCalc: false,
  calculateDiscountType: 'SALES_QUANTITY',
  rebateCalcWay: 'FIXED_AMOUNT',
  reachRebateValue: 3,
  reachUnit: piece,
  isOtherScopeDiscount: false,
}
const percent = { rebateCalcWay: 'SALES_PERCENTAGE', rebateCalcPrice: 'FACTORY_PRICE' }
const steps = [
  { ladderBeginCount: 0, ladderEndCount: 1000, reachRebateValue: 1.5 },
  { ladderBeginCount: 1000, ladderEndCount: 5000, reachRebateValue: 2 },
  { ladderBeginCount: 5000, ladderEndCount: 20000, reachRebateValue: 3 },
]
const ladder = { rebateLadderWay: 'FULL_LADDER', ladderRuleList: steps, ladderRuleTOS: steps }
const merged = { isMergeCalc: true, mergeCalcType: 'ONE_TWO_EACH' }
const clients = [
  { objAssembleTOList: dealers.slice(0, 2).map(name => ({ name, entityName: name })), reachRebateValue: 2 },
  { clientType: 'LEVEL', objAssembleTOList: [{ name: 'ONE_LEVEL', entityName: '一级经销商' }], reachRebateValue: 2.5 },
]
const quotas = steps.map(({ ladderBeginCount, ladderEndCount }) => ({
  ladderScope: `${ladderBeginCount}-${ladderEndCount}`,
  preferentialConfigReachRebateValueTOS: clients,
}))
const others = {
  isOtherScopeDiscount: true,
  otherScopeType: 'ON_CATEGORY',
  otherScopeList: [
    { scopeCode: '1040202', scopeName: '瓷砖胶', reachRebateValue: 1, reachUnit: { unitName: '袋' }, pricePlanList: steps },
    { scopeCode: '1040201', scopeName: '内墙腻子粉', reachRebateValue: 0.5, reachUnit: { unitName: '袋' }, pricePlanList: steps },
  ],
  rebateConfigPreferential: [{ reachRebateValues: quotas }, { reachRebateValues: quotas.slice(0, 2) }],
}
const bound = {
  reachWay: 'SALES_QUOTA',
  isLimitTotalQty: true,
  masterTotalQty: 30000,
  calcRatioValue: 12,
  rebateCalcWay: 'FIXED_AMOUNT',
  reachUnit: piece,
  bindReachUnit: { unitName: '袋' },
  otherScopeType: 'ON_CATEGORY',
  otherScopeList: others.otherScopeList,
  bindConfigType: 'ON_CATEGORY',
}

const kinds: [name: string, type: Type, terms: object][] = [
  ['瓷砖达量返利', 'ARRIVAL_QUANTITY', reach],
  ['涂料循环达量返利', 'ARRIVAL_QUANTITY', { ...reach, ...percent, rebateLadderWay: 'LOOP', saleUpperLimit: 8000 }],
  [
    '板材全量阶梯返利',
    'ARRIVAL_QUANTITY',
    { ...reach, ...percent, ...ladder, participationPriceType: ['DEALER_PRICE', 'CONTRACT_PRICE'], contractOrderIsRebate: true },
  ],
  [
    '管材合并统计增量阶梯返利',
    'ARRIVAL_QUANTITY',
    { ...reach, ...percent, ...ladder, ...merged, rebateLadderWay: 'INCREASE_LADDER', LadderReachRebateValues: quotas },
  ],
  ['辅料合并统计返利', 'ARRIVAL_QUANTITY', { ...reach, ...merged, ladderRuleTOS: clients }],
  ['工程单配套辅料返利', 'ARRIVAL_QUANTITY', { ...reach, ...ladder, ...others }],
  ['多品类合并配套返利', 'ARRIVAL_QUANTITY', { ...reach, ...merged, ...others }],
  [
    '自提达量返利',
    'ARRIVAL_QUANTITY',
    {
      ...reach,
      reachWay: 'DELIVERY_VOLUME',
      calculateDiscountType: 'PICKUP_QUANTITY',
      isAllDelivery: true,
      isLimitOrderTime: true,
    },
  ],
  ['年度业绩激励', 'ANNUAL_INCENTIVES', { ...reach, ...ladder, reachWay: 'SALES_QUOTA' }],
  ['瓷砖与瓷砖胶捆绑达量优惠', 'BIND_REACH', bound],
  ['门窗五金捆绑达量优惠', 'BIND_REACH', { ...bound, ...percent, otherScopeType: 'ON_PART_SKU', bindConfigType: 'ON_PART_SKU' }],
  [
    '区域销量排名奖励',
    'RANK_REWARD',
    {
      reachWay: 'SALES_QUOTA',
      rankRewards: [50000, 30000, 10000].map((reachRebateValue, index) => ({ rebateStep: index + 1, reachRebateValue })),
    },
  ],
  ['门店推广支持', 'PROMOTION_SUPPORT', {}],
  ['开业月促销支持', 'PROMOTION_SUPPORT_MONTH', {}],
  ['年度折扣支持', 'PROMOTION_SUPPORT_YEAR', {}],
]

const rules = records(world => {
  const thisYear = new Date(world.openedAt).getFullYear()
  return [thisYear, thisYear - 1].flatMap((year, past) =>
    kinds.map(([name, type, terms], index) => ({
      id: 4501 + past * 50 + index,
      name: `${year}年${name}`,
      type,
      terms,
      items: world.items.slice(index * 6, index * 6 + 2 + index),
      startAt: new Date(year, 0, 1).getTime(),
      endAt: new Date(year, 11, 31).getTime(),
      createdAt: new Date(year - 1, 11, 20 - index, 9, 30).getTime(),
    })),
  )
})
type Rule = ReturnType<typeof rules>[number]

/** Rules under which the company has an account. */
const ownRules = (caller: Caller) => {
  const ids = new Set(rebateAccounts.own(caller).map(({ ruleId }) => ruleId))
  return rules(caller.world).filter(({ id: ruleId }) => ids.has(ruleId))
}
const findRule = (caller: Caller, ruleId: number) =>
  ownRules(caller).find(known => known.id === ruleId) ?? refuse('返利规则不存在')

const conditions = {
  rebateRuleName: text.optional(),
  rebateRuleType: oneOf(...types).optional(),
  createdAt: period.optional(),
}

type Asked = { rebateRuleName?: string; rebateRuleType?: Type; createdAt?: { includes: (moment: number) => boolean } }
const isAsked = (rule: { rebateRuleName: string; rebateRuleType: Type; createdAt: number }, query: Asked) =>
  matches(rule.rebateRuleName, query.rebateRuleName) &&
  (!query.rebateRuleType || rule.rebateRuleType === query.rebateRuleType) &&
  query.createdAt?.includes(rule.createdAt) !== false

func('domain_rebate2b_PCPagingRebateRuleFunc', paged({ ...conditions, effectiveTime: period.optional() }), (query, caller) =>
  page(
    ownRules(caller)
      .map(({ id: ruleId, name, type, createdAt, startAt }) => ({
        id: ruleId,
        rebateRuleName: name,
        rebateRuleType: type,
        createdAt,
        effectiveTime: startAt,
      }))
      .filter(rule => isAsked(rule, query) && query.effectiveTime?.includes(rule.effectiveTime) !== false),
    query,
  ),
)

func('domain_rebate2b_PCRebateRuleDetailFunc', { id }, (asked, caller) => {
  const rule = findRule(caller, asked.id)
  const places = placesOf(caller, rule.id % 2 === 1)
  const isSupport = rule.type.startsWith('PROMOTION_SUPPORT')
  const configs = isSupport ? [] : configsOf(rule, caller.world)
  const { entityId, entityName } = caller.user.entity
  const companies = [[entityId, entityName] as const, ...dealers.map((name, index) => [5101 + index, name] as const)]
  const scope = (clientUseType: string, scopeId: number | undefined, scopeName: string, promotionAmt?: number) => ({
    clientUseType,
    scopeId,
    scopeName,
    promotionAmt,
  })
  return {
    id: rule.id,
    rebateRuleName: rule.name,
    rebateRuleType: rule.type,
    createdAt: rule.createdAt,
    effectiveTime: rule.startAt,
    startTime: rule.startAt,
    endTime: rule.endAt,
    authorizationFromId: { bizGroupName: '涂料板块' },
    shops: places.shops,
    applyDeliveryStorehouseList: places.storehouses,
    deliveryWayList: places.deliveryWays,
    paymentWayList: ['ADVANCE_NORMAL', 'BUSINESS', 'REBATE'],
    applyDeliveryAreaType: places.areaType,
    applyAreaShowList: places.areas,
    applyCustomerGroupType: places.customerGroupType,
    applyCustomerGroupList: places.customerGroups,
    remark: isSupport ? '凭门店照片与活动方案核销。' : '',
    clientWayList: [
      {
        clientType: 'ENTITY',
        promotionAmt: isSupport ? 9600 : undefined,
        clientScopeList: [
          ...companies
            .slice(0, 3)
            .map(([key, name], index) => scope('WHITE', key, name, isSupport ? 6400 - index * 3200 : undefined)),
          ...companies.slice(3).map(([key, name]) => scope('BLACK', key, name)),
        ],
        clientConfigList: configs,
      },
      {
        clientType: 'LEVEL',
        promotionAmt: isSupport ? 0 : undefined,
        clientScopeList: [scope('WHITE', undefined, 'ONE_LEVEL'), scope('WHITE', undefined, 'TWO_LEVEL_A')],
        clientConfigList: configs.slice(0, 1),
      },
    ],
  } satisfies FieldsReadOf<RebateRule>
})

/** The goods of a rule: by name, by category with exceptions, and by tag. */
function configsOf({ items, terms }: Rule, world: World) {
  const goods = scopesOf(world, items)
  const glue = scopesOf(
    world,
    world.items.filter(({ name }) => name.includes('瓷砖胶')),
  )
  const entries = (kind: ScopeKind, { skuList, categoryList, tagList }: typeof goods, clientUseType: string) =>
    kind === 'ON_CATEGORY'
      ? categoryList.map(categoryJson => ({ clientUseType, categoryJson }))
      : kind === 'ON_TAG'
        ? tagList.map(tag => ({ clientUseType, ...tag }))
        : skuList.map(skuJson => ({ clientUseType, skuJson }))
  const boundKind = 'bindConfigType' in terms && terms.bindConfigType === 'ON_PART_SKU' ? 'ON_PART_SKU' : 'ON_CATEGORY'
  const cheaper = glue.skuList.slice(0, 2).map(({ skuCode, name }, index) => ({
    scopeCode: skuCode,
    scopeName: name,
    reachRebateValue: index + 1,
    reachUnit: { unitName: '袋' },
  }))
  const scopes: [ScopeKind, string][] = [
    ['ON_PART_SKU', '指定商品'],
    ['ON_CATEGORY', '整类商品'],
    ['ON_TAG', '标签商品'],
  ]
  return scopes.map(([kind, ruleConfigName]) => ({
    ruleConfigName,
    ruleConfigType: kind,
    configScopeList: [
      ...entries(kind, goods, 'WHITE'),
      ...entries('ON_PART_SKU', scopesOf(world, excludedItems(world, items)), 'BLACK'),
      ...entries(boundKind, glue, 'BIND_WHITE'),
      ...entries('ON_PART_SKU', glue, 'BIND_BLACK').slice(0, 1),
    ],
    ruleConfigTO: {
      ...terms,
      ...(boundKind === 'ON_PART_SKU' && { otherScopeList: cheaper }),
      startOrderTime: world.openedAt - 60 * day,
      endOrderTime: world.openedAt + 30 * day,
    },
  }))
}

// Accounts: the rebate that a company has earned under each rule, and its usage

type Use = {
  id: number
  code: string
  shopId: number
  cents: number
  lines: { item: Item; sku: Sku; quantity: number; salesCents: number; cents: number }[]
}

type Account = {
  ruleId: number
  /** Available at the start. */
  openCents: number
  /** Not available until the year is settled. */
  frozenCents: number
  /** Usage before the start, newest first. */
  pastUses: Use[]
  updatedAt: number
}

/** Orders can be paid with the total of all accounts. */
export const rebateAccounts = companyRecords<Account>('返利账户', ({ entity }, world) => {
  const fund = world.funds.find(({ entityId, kind }) => entityId === entity.entityId && kind === 'REBATE')
  if (!fund) return []
  const own = rules(world)
  const isFrozen = ({ type, endAt }: Rule) => isSettledYearly(type) && endAt > world.openedAt
  const shares = distribute(
    fund.limitCents,
    own.map((rule, index) => (isFrozen(rule) ? 0 : 40 - index)),
  )
  return own.map((rule, index) => {
    const updatedAt = Math.min(world.openedAt, rule.endAt) - (index % kinds.length) * 3 * day
    return {
      ruleId: rule.id,
      openCents: shares[index] ?? 0,
      frozenCents: isFrozen(rule) ? 312000 + index * 45600 : 0,
      // Older than the listed orders.
      pastUses:
        isFrozen(rule) || index % 4 ? [] : pastUses(world, index ? 2 : 14, Math.min(updatedAt, world.openedAt - 40 * day)),
      updatedAt,
    }
  })
})

const isSettledYearly = (type: Type) => ['ANNUAL_INCENTIVES', 'RANK_REWARD', 'PROMOTION_SUPPORT_YEAR'].includes(type)

/** The newest at `newestAt`, the others every five days before. */
const pastUses = (world: World, count: number, newestAt: number): Use[] =>
  Array.from({ length: count }, (_, index) => {
    const shop = world.shops[index % world.shops.length]
    const goods = world.items.filter(({ shopId }) => shopId === shop?.id).slice(index, index + (index ? 2 : 7))
    const lines = goods.flatMap((item, place) => {
      const sku = item.skus[0]
      const quantity = 40 + place * 10
      return sku
        ? [{ item, sku, quantity, salesCents: sku.cents * quantity, cents: Math.floor((sku.cents * quantity) / 20) }]
        : []
    })
    return {
      id: world.newId(),
      code: newOrderCode(world, newestAt - index * 5 * day),
      shopId: shop?.id ?? 0,
      cents: sum(lines, ({ cents }) => cents),
      lines,
    }
  })

/** The accounts with all their usage. Orders use the first account with a balance. Refunded amounts are not included. */
function ownAccounts(caller: Caller) {
  const own = rebateAccounts
    .own(caller)
    .map(account => ({ ...account, leftCents: account.openCents, uses: [...account.pastUses] }))
  for (const order of orders.own(caller).toSorted((a, b) => a.createdAt - b.createdAt)) {
    let due = sum(
      order.payments.filter(({ kind }) => kind === 'REBATE'),
      ({ cents, refundedCents = 0 }) => cents - refundedCents,
    )
    for (const [place, account] of own.entries()) {
      const cents = Math.min(due, account.leftCents)
      if (!cents) continue
      due -= cents
      account.leftCents -= cents
      account.updatedAt = Math.max(account.updatedAt, order.updatedAt)
      const lines = order.lines.filter(({ rebateCents }) => rebateCents)
      const shares = distribute(
        cents,
        lines.map(({ rebateCents }) => rebateCents),
      )
      account.uses.unshift({
        id: order.id * 100 + place,
        code: order.code,
        shopId: order.shopId,
        cents,
        lines: lines.map(({ item, sku, quantity, originCents }, index) => ({
          item,
          sku,
          quantity,
          salesCents: originCents,
          cents: shares[index] ?? 0,
        })),
      })
    }
  }
  return own.map(account => {
    const rule = findRule(caller, account.ruleId)
    const usedCents = sum(account.uses, ({ cents }) => cents)
    return {
      uses: account.uses,
      totalCents: usedCents + account.leftCents + account.frozenCents,
      record: {
        id: account.id,
        rebateRuleBO: { id: rule.id, rebateRuleName: rule.name },
        rebateRuleName: rule.name,
        rebateRuleType: rule.type,
        totalAmt: amount(usedCents + account.leftCents + account.frozenCents),
        usedAmt: amount(usedCents),
        frozenAmt: amount(account.frozenCents),
        availableAmt: amount(account.leftCents),
        createdAt: rule.createdAt + day,
        updatedAt: account.updatedAt,
      } satisfies FieldsReadOf<RebateRuleAccount>,
    }
  })
}

const findAccount = (caller: Caller, accountId: number) =>
  ownAccounts(caller).find(({ record: { id: known } }) => known === accountId) ?? refuse('返利账户不存在')

func('domain_rebate2b_PCFindParentRebateRuleAccountFunc', none, (_, caller) => {
  const own = ownAccounts(caller)
  if (!own.length) return undefined
  const total = (key: 'totalAmt' | 'frozenAmt' | 'usedAmt' | 'availableAmt') =>
    amount(sum(own, ({ record: account }) => Math.round(account[key].value * 100)))
  return {
    totalAmt: total('totalAmt'),
    frozenAmt: total('frozenAmt'),
    usedAmt: total('usedAmt'),
    availableAmt: total('availableAmt'),
  }
})

/** This operation counts its pages from 0. */
func('domain_rebate2b_PCPageRebateRuleAccountFunc', paged({ ...conditions, updatedAt: period.optional() }), (query, caller) => {
  const { no = 0, size } = query.queryParams.page ?? {}
  const rows = ownAccounts(caller)
    .map(({ record: account }) => account)
    .filter(account => isAsked(account, query) && query.updatedAt?.includes(account.updatedAt) !== false)
  return page(rows, { queryParams: { page: { no: no + 1, size } } })
})

func('domain_rebate2b_PCRebateRuleAccountDetailFunc', { id: number }, (asked, caller) => findAccount(caller, asked.id).record)

/** The purchasers who have earned the rebate. */
func('domain_rebate2b_PCRebateRuleAccountSourcePageDetailFunc', paged({ rebateRuleBO: reference }), (query, caller) => {
  const { entityName, entityId } = caller.user.entity
  const account = ownAccounts(caller).find(({ record: known }) => known.rebateRuleBO.id === query.rebateRuleBO.id)
  const branches = Array.from({ length: 24 }, (_, index) => `${entityName}${index + 1}号店`)
  const names = query.rebateRuleBO.id % 5 === 1 ? [entityName, ...branches] : [entityName, ...dealers]
  const shares = distribute(
    account?.totalCents ?? 0,
    names.map((_, index) => names.length * 2 - index),
  )
  return page(
    names.map((name, index) => ({
      ownerEntity: { entityName: name, entityCode: `JXS${entityId}${String(index).padStart(2, '0')}` },
      contributionAmt: amount(shares[index] ?? 0),
    })),
    query,
  )
})

func('domain_rebate2b_PCRebateRuleAccountOrderUsagePageFunc', paged({ rebateRuleAccountBO: reference }), (query, caller) =>
  page(
    findAccount(caller, query.rebateRuleAccountBO.id).uses.map(({ id: useId, code, shopId, cents }) => ({
      id: useId,
      sourceOrderCode: code,
      // URL-encoded, like in some real responses.
      shopBO: { shopName: encodeURIComponent(caller.world.shops.find(shop => shop.id === shopId)?.shopName ?? '') },
      changeAmt: amount(cents),
    })),
    query,
  ),
)

func('domain_rebate2b_PCRebateRuleAccountOrderUsageDetailFunc', paged({ rebateRuleOperationBO: reference }), (query, caller) => {
  const use = ownAccounts(caller)
    .flatMap(({ uses }) => uses)
    .find(known => known.id === query.rebateRuleOperationBO.id)
  return page(
    (use ?? refuse('使用记录不存在')).lines.map(({ item, sku, quantity, salesCents, cents }) => {
      const { categoryCode, categoryDscp } = categoryOf(caller.world, item)
      return {
        skuCode: String(sku.skuId),
        skuName: item.name,
        categoryCode,
        categoryName: categoryDscp,
        sourceSkuQty: quantity,
        sourceSkuUnit: item.saleUnit,
        sourceSkuAmt: amount(salesCents),
        changeAmt: amount(cents),
      } satisfies FieldsReadOf<RebateUsageLine>
    }),
    query,
  )
})

// Companies that may use an account

const statuses = ['AUTHORIZED', 'RELEASE_AUTHORIZED'] as const

const relations = companyRecords<{ ruleId: number; unitId: number; unitName: string; status: (typeof statuses)[number] }>(
  '授权单位',
  ({ entity }, world) =>
    rules(world).flatMap(({ id: ruleId }, index) =>
      Array.from({ length: index ? 2 : 12 }, (_, unit) => ({
        ruleId,
        unitId: entity.entityId * 100 + unit,
        unitName: `${entity.entityName}${unit + 1}号店`,
        status: statuses[unit % 3 === 2 ? 1 : 0],
      })),
    ),
)

func('domain_rebate2b_PCPageRebateRuleAuthorizedRelationFunc', paged({ rebateRule: reference }), (query, caller) =>
  page(
    relations
      .own(caller)
      .filter(({ ruleId }) => ruleId === query.rebateRule.id)
      .map(({ id: relationId, unitId, unitName, status }) => ({
        id: relationId,
        ownerEntity: { entityName: caller.user.entity.entityName },
        useEntity: { id: unitId, entityName: unitName },
        status,
      })),
    query,
  ),
)

const authorization = { useEntity: reference, status: oneOf(...statuses), rebateRule: reference }

func('domain_rebate2b_PCRebateRuleAuthorizedRelationAuthFunc', authorization, ({ useEntity, status, rebateRule }, caller) => {
  const relation =
    relations.own(caller).find(({ ruleId, unitId }) => ruleId === rebateRule.id && unitId === useEntity.id) ??
    refuse('授权单位不存在')
  if (relation.status === status) refuse(status === 'AUTHORIZED' ? '该单位已授权' : '该单位已解除授权')
  relation.status = status
  return true
})
