import { flag, id, none, number, oneOf, paged, record, text } from './arguments'
import { type Caller, companyRecords, func, type Owned, page, refuse } from './mall'
import { model } from './models'
import { newOrderCode } from './orders/newOrder'
import { orders } from './orders/orderBook'
import { isCredit, usesSeparateQuota } from './orders/orderMoves'
import type { Fund } from './world/funds'
import { amount, inCents, sum } from './world/money'
import type { World } from './world/world'

const day = 86400000

/** Plates grant credit and take deposits, companies of the areas use them. The newest plate has no customers yet. */
const plates = [
  { id: 3103, bizGroupName: '卫浴板块' },
  { id: 3101, bizGroupName: '板材板块' },
  { id: 3102, bizGroupName: '涂料板块' },
]
const areas = [
  { id: 3201, bizGroupName: '华北区域公司' },
  { id: 3202, bizGroupName: '华东区域公司' },
  { id: 3203, bizGroupName: '西南区域公司' },
]

model('organization2b_BusinessGroupBO', ({ condition }) => {
  if (condition === "bizType = 'plate'") return plates
  return condition === "bizType = 'area'" ? areas : refuse('查询条件不支持')
})

function ownFunds(caller: Caller) {
  // Creates the past orders first, since they were paid from these funds.
  orders.own(caller)
  return caller.world.funds.filter(({ entityId }) => entityId === caller.user.entity.entityId)
}
const usedOf = ({ limitCents, cents }: Fund) => limitCents - cents

func('credit_app_DealerCreditAmountStatisticFunc', { businessAccountType: oneOf('CREDIT').optional() }, (_, caller) => {
  const funds = ownFunds(caller)
  const total = (businessAccountType: string, counted: Fund[]) => ({
    businessAccountType,
    totalAmt: sum(counted, ({ limitCents }) => limitCents) / 100,
    freezeAmt: 0,
    platformFreezeAmt: 0,
    usedAmt: sum(counted, usedOf) / 100,
    availableAmt: sum(counted, ({ cents }) => cents) / 100,
    unclearedAmt: sum(counted, usedOf) / 100,
  })
  return {
    accounts: [
      total(
        'CREDIT',
        funds.filter(({ kind }) => isCredit(kind)),
      ),
      total('ADVANCE', funds.filter(isAdvance)),
    ],
  }
})

const isAdvance = ({ kind }: Fund) => kind.startsWith('ADVANCE')

// Credit

type Grant = {
  kind: 'BUSINESS' | 'PROMOTION' | 'PROJECT'
  plateId: number
  areaId: number
  totalCents: number
  relatedOrderNo?: string
  validUntil: number
  grantedAt: number
}

/** The grants add up to the company's credit limit. */
const grants = companyRecords<Grant>('授信', ({ entity }, world) =>
  world.funds
    .filter(({ entityId, kind }) => entityId === entity.entityId && isCredit(kind))
    .flatMap(({ kind, limitCents }) => {
      const parts = kind === 'BUSINESS' ? 1 : 12
      return Array.from({ length: parts }, (_, index) => ({
        kind: kind as Grant['kind'],
        plateId: 3101,
        areaId: areas[index % 3]?.id ?? 0,
        totalCents: Math.floor(limitCents / parts) + (index ? 0 : limitCents % parts),
        relatedOrderNo: index % 2 ? undefined : `HT2026${String(index + 1).padStart(4, '0')}`,
        validUntil: world.openedAt + (40 + index * 20) * day,
        grantedAt: world.openedAt - (index + 1) * 9 * day,
      }))
    }),
)

/** Applications are granted after a minute. */
const decisionTime = 60000

const applications = companyRecords<Grant>('授信申请', () => [])

function grantApplications(caller: Caller) {
  for (const application of applications.own(caller)) {
    if (application.grantedAt > Date.now()) continue
    const { kind, totalCents } = application
    grants.add(caller, application)
    applications.remove(caller, application.id)
    const fund = ownFunds(caller).find(known => known.kind === kind)
    if (!fund) continue
    fund.cents += totalCents
    fund.limitCents += totalCents
  }
}

const creditQuery = paged({ creditType: oneOf('BUSINESS', 'PROMOTION', 'PROJECT'), authorizationFromId: number })

func('credit_app_CreditPageQueryFunc', creditQuery, (query, caller) => {
  grantApplications(caller)
  const fund = ownFunds(caller).find(({ kind }) => kind === query.creditType)
  let openCents = fund ? usedOf(fund) : 0
  const rows = grants
    .own(caller)
    .filter(({ kind }) => kind === query.creditType)
    .toSorted((a, b) => a.grantedAt - b.grantedAt)
    .map(grant => {
      const usedCents = Math.min(grant.totalCents, openCents)
      openCents -= usedCents
      return { grant, usedCents }
    })
    .filter(({ grant }) => grant.plateId === query.authorizationFromId)
    .toReversed()
  const { data, total } = page(rows, query)
  return { data: data.map(row => grantRecord(row, caller)), total }
})

function grantRecord({ grant, usedCents }: { grant: Owned<Grant>; usedCents: number }, caller: Caller) {
  const { user } = caller
  const { totalCents, plateId, areaId, kind } = grant
  const greatCents = kind === 'BUSINESS' ? greatCentsOf(caller) : 0
  return {
    id: grant.id,
    creditStatus: usedCents ? (usedCents < totalCents ? 'PARTIAL_USED' : 'ALL_USED') : 'TOBE_USED',
    authorizationFromName: plates.find(({ id: known }) => known === plateId)?.bizGroupName,
    authorizationToName: areas.find(({ id: known }) => known === areaId)?.bizGroupName,
    relatedOrderNo: grant.relatedOrderNo,
    relatedOrderTotalAmt: kind === 'PROMOTION' && grant.relatedOrderNo ? amount(totalCents * 2) : undefined,
    totalAmt: amount(totalCents),
    frozenAmt: amount(0),
    usedAmt: amount(usedCents),
    availableAmt: amount(totalCents - usedCents),
    greatTotalAmt: amount(totalCents / 2),
    greatUsedAmt: amount(greatCents),
    greatAvailableAmt: amount(Math.max(totalCents / 2 - greatCents, 0)),
    periodOfValidity: grant.validUntil,
    creditConferDate: grant.grantedAt,
    billPeriod: 30,
    creditShareRelationTOList:
      kind === 'BUSINESS'
        ? [
            {
              toEntityName: `${user.entity.entityName}（通州分店）`,
              toEntityId: `${user.entity.entityId}01`,
              shareStatus: 'ENABLED',
            },
            {
              toEntityName: `${user.entity.entityName}（廊坊分店）`,
              toEntityId: `${user.entity.entityId}02`,
              shareStatus: 'DISABLED',
            },
          ]
        : undefined,
  }
}

const greatCentsOf = (caller: Caller) =>
  sum(
    orders.own(caller).flatMap(({ payments }) => payments.filter(usesSeparateQuota)),
    ({ cents, refundedCents = 0 }) => cents - refundedCents,
  )

const mostCents = 5000000

func('credit_app_CreditBaseSettingQueryFunc', none, () => ({ projectCreditMaxAmountForOnce: amount(mostCents) }))

const application = {
  creditType: oneOf('PROMOTION', 'PROJECT'),
  alterType: oneOf('OPEN'),
  limitedUsed: flag,
  relatedOrderNo: text.optional(),
  authorizationFromId: number,
  authorizationToId: number,
  alterAmt: record({ type: oneOf('global'), value: number }),
  alterPeriodOfValidity: number,
  alterReason: text.min(1).max(300),
  launchSource: oneOf('H5'),
}

func('credit_app_CreditAlterFunc', application, (asked, caller) => {
  const cents = inCents(asked.alterAmt.value)
  if (!plates.some(plate => plate.id === asked.authorizationFromId)) refuse('请选择所属板块')
  if (!areas.some(area => area.id === asked.authorizationToId)) refuse('请选择授予区域公司')
  if (cents <= 0 || cents > mostCents) refuse('申请额度超出上限，请重新填写')
  if (asked.limitedUsed && !asked.relatedOrderNo) refuse('指定合同单号不能为空')
  applications.add(caller, {
    kind: asked.creditType,
    plateId: asked.authorizationFromId,
    areaId: asked.authorizationToId,
    totalCents: cents,
    relatedOrderNo: asked.relatedOrderNo,
    validUntil: asked.alterPeriodOfValidity,
    grantedAt: Date.now() + decisionTime,
  })
  return true
})

// Prepaid accounts: one per type, and a closed one

const accounts = (caller: Caller) => {
  const { world, user } = caller
  const open = ownFunds(caller).filter(isAdvance)
  return open.flatMap((fund, index) => {
    const account = {
      id: fund.id,
      fund: fund as Fund | undefined,
      authorizationFromName: plates[1 + (index % 2)]?.bizGroupName,
      authorizationToName: areas[0]?.bizGroupName,
      assetsAccountInstanceCode: `YCK${fund.id}`,
      businessAccountType: fund.kind,
      businessAccountStatus: 'ACTIVATED',
      initAccountAmt: amount(fund.limitCents),
      frozenAmt: amount(0),
      platformFrozenAmt: amount(0),
      availableAmt: index ? fund.cents / 100 : amount(fund.cents),
      ownerAccountEntityName: user.entity.entityName,
      createdAt: world.openedAt - 200 * day,
      updatedAt: movementsOf(fund, caller)[0]?.at,
      relatedErpOrderNo: `SK${fund.id}`,
      ...(fund.kind === 'ADVANCE_DEPOSIT' && {
        itemCategories: [{ category: { itemCategoryName: '板材', itemCategoryCode: 'BC01' } }],
        skus: world.items
          .slice(0, 2)
          .map(({ name, skus }) => ({ skuName: name, skuCode: String(skus[0]?.skuId), materialCode: `WL${skus[0]?.skuId}` })),
      }),
    }
    const closed = {
      ...account,
      id: fund.id + 5000000,
      fund: undefined,
      assetsAccountInstanceCode: `YCK${fund.id}-1`,
      businessAccountStatus: 'FROZEN',
      availableAmt: amount(0),
      updatedAt: world.openedAt - 90 * day,
    }
    return [account, closed]
  })
}

const findAccount = (caller: Caller, key: number) =>
  accounts(caller).find(({ id: known }) => known === key) ?? refuse('预存款账户不存在')

const accountRecord = ({ fund, ...account }: ReturnType<typeof findAccount>) => account

func('credit_app_AdvanceAccountPageQueryFunc', paged({ businessAccountStatus: text.optional() }), (query, caller) => {
  const { businessAccountStatus: status } = query
  const rows = accounts(caller).filter(({ businessAccountStatus }) => !status || businessAccountStatus === status)
  const { data, total } = page(rows, query)
  return { data: data.map(accountRecord), total }
})

func('credit_app_AdvanceAccountQueryDetailFunc', { id }, (asked, caller) => accountRecord(findAccount(caller, asked.id)))

const movements = {
  begun: { operationType: 'RECHARGE', activity: 'TOP_UP' },
  paid: { operationType: 'ORDER_CONFIRM_DEDUCT', activity: 'PAY' },
  returned: { operationType: 'REFUND_RETURN', activity: 'PAY_REFUND' },
}
type Movement = { id: number; kind: keyof typeof movements; cents: number; at: number; orderCode?: string }

/** Transactions of a fund, newest first: the initial balance, payments and refunds. */
function movementsOf(fund: Fund | undefined, { world, user }: Caller) {
  if (!fund) return []
  const isOfFund = ({ kind }: { kind: string }) => kind === fund.kind
  const moved = orders.of(world, user).flatMap((order): Movement[] => [
    ...order.payments
      .filter(isOfFund)
      .map(({ id: key, cents, at }) => ({ id: key, kind: 'paid' as const, cents, at, orderCode: order.code })),
    ...order.reverseOrders.flatMap(({ id: key, refunds, history }) =>
      refunds.filter(isOfFund).map(({ cents }) => ({
        id: key,
        kind: 'returned' as const,
        cents,
        at: history.at(-1)?.at ?? 0,
        orderCode: order.code,
      })),
    ),
  ])
  const begun: Movement = { id: fund.id, kind: 'begun', cents: fund.limitCents, at: world.openedAt - 200 * day }
  let leftCents = 0
  return [begun, ...moved.toSorted((a, b) => a.at - b.at)]
    .map(movement => {
      leftCents += movement.kind === 'paid' ? -movement.cents : movement.cents
      return { ...movement, leftCents }
    })
    .toReversed()
}

func('credit_app_AdvanceAccountOperatorPageQueryFunc', paged({ accountId: id }), (query, caller) => {
  const { data, total } = page(movementsOf(findAccount(caller, query.accountId).fund, caller), query)
  const rows = data.map(movement => ({
    id: movement.id,
    operationType: movements[movement.kind].operationType,
    changeAmt: amount(movement.cents),
    afterAvailableAmt: amount(movement.leftCents),
    createdAt: movement.at,
    relatedOrderNo: movement.orderCode,
  }))
  return { data: rows, total }
})

model('account_AssetsAccountTurnoverBO', ({ conditionParams = [] }, caller) => {
  const fund = ownFunds(caller).find(({ id: known }) => known === Number(conditionParams[0]?.value))
  return movementsOf(fund, caller).map(movement => ({
    id: movement.id,
    createdAt: movement.at,
    sourceCode: movement.orderCode,
    sourceBizActivityDict: movements[movement.kind].activity,
    changeAmt: amount(movement.cents),
    balanceAmt: amount(movement.leftCents),
  }))
})

// Monthly bills

type Bill = {
  code: string
  startAt: number
  endAt: number
  status: 'WAIT_CONFIRM' | 'CONFIRMED' | 'CONFIRMED_FAIL'
  failedReason?: string
  answeredAt?: number
  updatedAt: number
  lines: ReturnType<typeof orderedIn>
}

/** Sample goods for a month. Their orders are older than those that the backend lists. */
const orderedIn = (startAt: number, monthsAgo: number, world: World) =>
  world.items.slice(monthsAgo * 9, monthsAgo * 9 + 2 + (monthsAgo % 3)).flatMap((item, index) => {
    const at = startAt + (3 + index * 6) * day
    const quantity = 40 + index * 20
    return item.skus.slice(0, 1).map(sku => ({ item, sku, quantity, at, code: newOrderCode(world, at) }))
  })

export const bills = companyRecords<Bill>('账单', ({ entity }, world) => {
  if (!world.funds.some(({ entityId }) => entityId === entity.entityId)) return []
  return Array.from({ length: 14 }, (_, monthsAgo) => {
    const now = new Date(world.openedAt)
    const startAt = new Date(now.getFullYear(), now.getMonth() - monthsAgo - 1, 1).getTime()
    const endAt = new Date(now.getFullYear(), now.getMonth() - monthsAgo, 0).getTime()
    const status = monthsAgo < 2 ? 'WAIT_CONFIRM' : monthsAgo === 2 ? 'CONFIRMED_FAIL' : 'CONFIRMED'
    return {
      code: `ZD${new Date(startAt).getFullYear()}${String(new Date(startAt).getMonth() + 1).padStart(2, '0')}${entity.entityId}`,
      startAt,
      endAt,
      status,
      failedReason: status === 'CONFIRMED_FAIL' ? '本月退货两单未冲减，请核对后重新出账。' : undefined,
      answeredAt: status === 'WAIT_CONFIRM' ? undefined : endAt + 5 * day,
      updatedAt: endAt + 2 * day,
      lines: orderedIn(startAt, monthsAgo, world),
    }
  })
})

/** A bill with its balance. Older bills are settled. */
function billRecord(bill: Owned<Bill>, world: World) {
  const isSettled = bill.endAt < world.openedAt - 75 * day
  const balance = isSettled ? 0 : sum(bill.lines, ({ sku, quantity }) => sku.cents * quantity)
  const details = bill.lines.map(({ item, sku, quantity, at, code }) => ({
    happenAt: at,
    businessType: 'SHOULD_RECEIVE',
    sourceOrderType: 'TRADE_ORDER',
    orderCode: code,
    skuJson: {
      materialCode: `WL${sku.skuId}`,
      skuName: item.name,
      attributes: sku.attributes,
      salePrcUnit: item.saleUnit,
    },
    tradeQty: quantity,
    currencyType: 'RMB',
    paidAmt: amount(sku.cents * quantity),
    receiveAmt: amount(isSettled ? sku.cents * quantity : 0),
    debtAmt: isSettled ? 0 : (sku.cents * quantity) / 100,
    salePrc: amount(sku.cents),
    invoiceNum: isSettled ? code.slice(-8).padStart(8, '0') : undefined,
  }))
  return {
    id: bill.id,
    code: bill.code,
    billStatusDict: bill.status,
    startAt: bill.startAt,
    endAt: bill.endAt,
    createdAt: bill.endAt + day,
    updatedAt: bill.updatedAt,
    debtTotalAmt: balance / 100,
    failedReason: bill.failedReason,
    frontConfirmedAt: bill.answeredAt,
    company: { companyName: world.accounts.find(({ entity }) => entity.entityId === bill.ownerId)?.entity.entityName },
    detailGroup: details.length
      ? [{ settlementName: '集团结算中心', areaCompanyName: areas[0]?.bizGroupName, debtTotalAmt: balance / 100, details }]
      : [],
  }
}

func('credit_app_CustomerBillV2PageWebFunc', paged(), (query, caller) => {
  const own = bills.own(caller).toSorted((a, b) => b.updatedAt - a.updatedAt || b.id - a.id)
  const { data, total } = page(own, query)
  return { data: data.map(bill => billRecord(bill, caller.world)), total }
})

func('credit_app_CustomerBillV2DetailPageWebFunc', { id }, (asked, caller) =>
  billRecord(bills.find(caller, asked.id), caller.world),
)

func('credit_app_CustomerBillConfirmV2WebFunc', { id, confirm: flag, failedReason: text }, (answer, caller) => {
  const bill = bills.find(caller, answer.id)
  if (bill.status !== 'WAIT_CONFIRM') refuse('该账单已处理')
  if (!answer.confirm && !answer.failedReason.trim()) refuse('请填写确认失败原因')
  Object.assign(bill, {
    status: answer.confirm ? 'CONFIRMED' : 'CONFIRMED_FAIL',
    failedReason: answer.failedReason || undefined,
    answeredAt: Date.now(),
    updatedAt: Date.now(),
  })
  return true
})
