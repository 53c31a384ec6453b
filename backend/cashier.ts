import type { CashierData, CounterCommitResult } from '@/pages/checkout/service'
import { file, flag, id, list, oneOf, record, text } from './arguments'
import { controller, type FieldsReadOf, func, records, refuse } from './mall'
import { autoCancelDelay, findOrder, isAutoCancelled } from './orders/orderBook'
import { completePayment, isCredit } from './orders/orderMoves'
import type { Order } from './orders/orderRecord'
import type { Fund } from './world/funds'
import { amount, sum } from './world/money'
import type { World } from './world/world'

type Split = { fund: Fund; cents: number }

/** The calculated payments by request id, with their result once paid. */
const counters = records(() => new Map<string, Counter>())
/** `paidBefore`: number of payments at the time of the calculation. */
type Counter = { order: Order; paidBefore: number; split: Split[]; isOffline: boolean; result?: object }

const query = { entityId: id, tradeOrderCode: text, isSelectedDeposit: flag }

func('domain_trade2b_RenderCounterFunc', query, ({ tradeOrderCode, isSelectedDeposit }, caller) => {
  const { world, user } = caller
  const order = findOrder(caller, tradeOrderCode)
  const funds = world.funds.filter(({ entityId, kind }) => entityId === order.ownerId && kind !== 'REBATE')
  // Orders fully paid with gift cards need no account.
  const isOffline = !funds.length && order.needPayCents > 0
  const split = splitPayment(
    funds.filter(({ kind }) => isSelectedDeposit || kind !== 'ADVANCE_DEPOSIT'),
    order.needPayCents,
  )
  const requestId = String(world.newId())
  counters(world).set(requestId, { order, paidBefore: order.payments.length, split, isOffline })
  const isEnough = isOffline || sum(split, ({ cents }) => cents) === order.needPayCents
  return {
    requestId,
    hintMsg: order.status !== 'CREATED' ? (hints[order.status] ?? '订单已支付') : isEnough ? undefined : '可用额度不足',
    tradeOrder: {
      id: order.id,
      tradeOrderCode: order.code,
      needPayAmt: amount(order.needPayCents),
      buyerJson: {
        contactName: order.address?.personName ?? user.nickname,
        contactPhone: order.address?.personPhone ?? user.mobile,
      },
    },
    payList: isOffline
      ? [{ payWayDict: 'OFFLINE', displayName: '线下支付', usedAmt: amount(order.needPayCents), isShow: true }]
      : funds.map(fund => payWay(fund, split.find(part => part.fund === fund)?.cents ?? 0)),
    sellerBankAccount: isOffline ? bankAccountOf(order, world) : undefined,
  } satisfies FieldsReadOf<CashierData>
})

const commitment = {
  requestId: text,
  tradeOrderCode: text,
  payWays: oneOf('ALIPAY', 'WECHATPAY', 'BANK_CARD').optional(),
  contactName: text.optional(),
  contactPhone: text.optional(),
  payerAttachment: record({ files: list(file) }).optional(),
}

/** Makes exactly the calculated payments, and only once. */
func('domain_trade2b_CommitCounterFunc', commitment, (commit, caller) => {
  const { world } = caller
  const order = findOrder(caller, commit.tradeOrderCode)
  const counter = counters(world).get(commit.requestId)
  if (!counter || counter.order !== order) return refuse('支付信息已过期，请刷新后重试')
  if (counter.result) return counter.result
  if (order.status !== 'CREATED') refuse(hints[order.status] ?? '订单已支付，请勿重复支付')
  const { paidBefore, split, isOffline } = counter
  if (order.payments.length > paidBefore) refuse('应付金额有变动，请刷新后重试')
  const dueCents = order.needPayCents
  const at = world.now()
  if (isOffline) {
    if (!commit.payWays || !commit.payerAttachment?.files.length) refuse('请填写付款方信息并上传付款凭证')
    order.payments.push({ id: world.newId(), kind: 'OFFLINE', cents: dueCents, at })
  } else {
    if (sum(split, ({ cents }) => cents) < dueCents) refuse('可用额度不足，请先还款或充值')
    if (split.some(({ fund, cents }) => fund.cents < cents)) refuse('账户余额有变动，请刷新后重试')
    for (const { fund, cents } of split) {
      fund.cents -= cents
      order.payments.push({
        id: world.newId(),
        kind: fund.kind,
        cents,
        at,
        ...(isCredit(fund.kind) && { dueAt: at + month }),
      })
    }
  }
  completePayment(world, order)
  const creditCents = sum(
    split.filter(({ fund }) => isCredit(fund.kind)),
    ({ cents }) => cents,
  )
  counter.result = {
    payStatus: isOffline ? 'PAY_CONFIRM' : 'PAY_SUCCESS',
    tradeOrder: { id: order.id, tradeOrderCode: order.code, needPayAmt: amount(dueCents) },
    hasCreditPay: creditCents > 0,
    creditPayAmt: amount(creditCents),
    latestAccountPeriod: at + month,
    bankCode: bankAccountOf(order, world).bankAccount,
  } satisfies FieldsReadOf<CounterCommitResult>
  return counter.result
})

controller(
  'domain_trade2b_TradeAutoCancelController',
  'getIsAutoCancelInfo',
  { tradeOrderCode: text },
  ({ tradeOrderCode }, caller) => {
    const order = findOrder(caller, tradeOrderCode)
    return { isAutoCancel: isAutoCancelled(order), createdOrderTime: order.createdAt, autoCancelDelay }
  },
)

const month = 30 * 86400000

const hints: Partial<Record<Order['status'], string>> = {
  CANCELED: '订单已取消',
  CLOSED: '订单已关闭',
  ORDER_REJECTED: '订单已驳回',
}

/** Uses one account after the other until everything is paid or all are empty. */
function splitPayment(funds: Fund[], needCents: number) {
  let open = needCents
  return funds.flatMap((fund): Split[] => {
    const cents = Math.min(open, fund.cents)
    open -= cents
    return cents > 0 ? [{ fund, cents }] : []
  })
}

const payWayNames: Record<Fund['kind'], string> = {
  ADVANCE_DEPOSIT: '定金预存款',
  ADVANCE_NORMAL: '普通预存款',
  BUSINESS: '营业授信',
  PROMOTION: '促销授信',
  PROJECT: '工程授信',
  REBATE: '返利',
}

/** The deposit is always listed, so that the buyer can select it again. */
const payWay = ({ id, kind }: Fund, usedCents: number) => ({
  payWayDict: kind,
  displayName: payWayNames[kind],
  usedAmt: amount(usedCents),
  isShow: usedCents > 0 || kind === 'ADVANCE_DEPOSIT',
  ...(['PROMOTION', 'PROJECT'].includes(kind) && {
    childGroupList: [{ accountCode: `SX${id}`, displayName: `${payWayNames[kind]}账户${id}`, usedAmt: amount(usedCents) }],
  }),
})

function bankAccountOf({ shopId }: Order, { shops }: World) {
  const shop = shops.find(({ id }) => id === shopId)
  return {
    bankName: '中国工商银行',
    branchBankName: '北京建国路支行',
    bankAccount: `62220202000${shop?.entityId}88`,
    accountName: `${shop?.siteName}（北京）有限公司`,
  }
}
