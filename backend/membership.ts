import type { appIcons } from '../src/shared/icons/appIcons'
import { flag, id, looseRecord, none, number, one, oneOf, paged, record, reference, text } from './arguments'
import { type Caller, flow, func, get, page, personalRecords, refuse } from './mall'
import { ownOrders } from './orders/orderBook'
import { paidCents } from './orders/orderMoves'
import { isOver } from './orders/orderRecord'
import type { Account, AccountKey } from './world/accounts'
import { membershipItemId } from './world/goods'
import { sum } from './world/money'
import { drawIcon } from './world/pictures'

// Levels

type Figures = Record<'SUM_EXPERIENCE' | 'SUM_AMOUNT' | 'MAX_AMOUNT', number>
type Condition = { businessKey: keyof Figures; value: number } | { head: Condition; tail?: Condition }
type Level = { id: number; name: string; condition?: Condition; rights: string[] }

const levelTemplate = { id: 31 }
const experience = (value: number): Condition => ({ businessKey: 'SUM_EXPERIENCE', value })
const fromSilver = ['会员价', '专属客服']
const fromGold = [...fromSilver, '优先发货', '生日礼包']
const fromPlatinum = [...fromGold, '免费量房', '退换无忧']

/** From the lowest to the highest. */
const levels: Level[] = [
  { id: 301, name: '普通会员', condition: experience(0), rights: ['会员价'] },
  { id: 302, name: '银卡会员', condition: experience(1000), rights: fromSilver },
  { id: 303, name: '金卡会员', condition: experience(3000), rights: fromGold },
  { id: 304, name: '铂金会员', condition: experience(10000), rights: fromPlatinum },
  {
    id: 305,
    name: '钻石会员',
    condition: {
      head: experience(20000),
      tail: { head: { businessKey: 'SUM_AMOUNT', value: 200000 }, tail: { businessKey: 'MAX_AMOUNT', value: 50000 } },
    },
    rights: [...fromPlatinum, '专属顾问', '新品试用'],
  },
]

/** Earlier purchases in yuan, not covered by the listed orders. */
const former: Partial<Record<AccountKey | string, number>> = {
  dealer: 2860000,
  subAccount: 2860000,
  bigConsumer: 96000,
  bigConsumerX: 1240000,
}

function figuresOf(caller: Caller, { key }: Account): Figures {
  const paid = ownOrders(caller)
    .filter(({ status, steps }) => steps.pay && !['CANCELED', 'CLOSED', 'ORDER_REJECTED'].includes(status))
    .map(order => paidCents(order) / 100)
  const before = former[key] ?? 0
  const total = sum(paid, yuan => yuan) + before
  return {
    SUM_EXPERIENCE: Math.floor(total / 10),
    SUM_AMOUNT: Math.floor(total),
    MAX_AMOUNT: Math.floor(Math.max(before / 20, ...paid, 0)),
  }
}

const isMet = (condition: Condition | undefined, figures: Figures): boolean =>
  !condition ||
  ('head' in condition
    ? isMet(condition.head, figures) && isMet(condition.tail, figures)
    : figures[condition.businessKey] >= condition.value)

/** If `figures` are given, each condition contains the difference to them. */
const conditionRecord = (condition?: Condition, figures?: Figures): object | null => {
  if (!condition) return null
  if ('head' in condition) {
    return { head: conditionRecord(condition.head, figures), tail: conditionRecord(condition.tail, figures) }
  }
  const { businessKey, value } = condition
  return {
    left: { displayName: '', businessKey },
    right: { value },
    difference: figures ? figures[businessKey] - value : null,
  }
}

flow('customer_QueryCustomerFlow', { id }, (_, caller) => {
  const { user } = caller
  const weight = levels.findLastIndex(({ condition }) => isMet(condition, figuresOf(caller, user)))
  const level = levels[weight]
  // Suppliers are not members.
  const isMember = level && user.role !== 'SUPPLIER'
  return {
    person: { personNickname: user.nickname },
    levelList: isMember ? [{ level: { id: level.id, levelName: level.name, weight, levelTemplate }, levelTemplate }] : [],
  }
})

const enabledLevels = {
  levelTemplate: reference,
  levelStatusDict: oneOf('ENABLED'),
  queryParams: record({ order: record({ field: oneOf('weight'), asc: flag }) }),
}
flow('customer_PagingLevelManageFlow', enabledLevels, () => ({
  data: levels.map((level, weight) => ({
    id: level.id,
    levelName: level.name,
    levelWeight: { weight },
    levelTemplate,
    upCondition: conditionRecord(level.condition),
  })),
  total: levels.length,
}))

flow(
  'customer_QueryLevelUpDifferenceFlow',
  { ownerId: id, levelTemplateId: id, currentLevelId: id },
  ({ currentLevelId }, caller) => {
    const next = levels[levels.findIndex(level => level.id === currentLevelId) + 1] ?? refuse('已是最高等级')
    return {
      nextLevelDifference: conditionRecord(next.condition, figuresOf(caller, caller.user)),
      nextLevel: { levelName: next.name },
    }
  },
)

flow(
  'customer_CountExperienceAmtForCustomerFlow',
  { customer: reference, levelTemplate: record({ id: id.optional() }) },
  (_, caller) => {
    const figures = figuresOf(caller, caller.user)
    const next = levels.find(({ condition }) => !isMet(condition, figures))
    return { currentExp: figures.SUM_EXPERIENCE, nextLevel: next && { id: next.id, levelName: next.name } }
  },
)

type Right = { icon: keyof typeof appIcons; description: string }

const rights: Record<string, Right> = {
  会员价: { icon: 'promote', description: '登录后即享会员价，部分商品低至专柜价的八折。' },
  专属客服: { icon: 'telephone', description: '工作日8:00至20:00专线接听，平均30秒内响应。' },
  优先发货: { icon: 'delivery', description: '现货订单优先分拣、优先装车，每天16:00前付款当日出库。' },
  生日礼包: { icon: 'heart', description: '生日当月赠送满1000减80优惠券一张，请先在个人资料中填写生日。' },
  免费量房: { icon: 'enlarge', description: '每年两次免费上门量房，附材料用量清单，误差不超过3%。' },
  退换无忧: { icon: 'refund', description: '未拆封商品30天内可退换，往返运费由商城承担。' },
  专属顾问: { icon: 'client', description: '一对一采购顾问，协助选材、比价与排期，可陪同到仓验货。' },
  新品试用: { icon: 'star', description: '每季度可申领两款新品样品，试用后提交评价即可保留。' },
}

func('marketing_QueryBenefitByLevelFunc', { id: id.optional() }, asked =>
  (levels.find(level => level.id === asked.id)?.rights ?? []).map(name => ({
    name,
    benefitIcon: `/pictures/benefit/${rights[name]?.icon}.svg`,
    description: rights[name]?.description,
  })),
)

get('/pictures/benefit/:file', looseRecord({ file: text }), ({ file }) => {
  const icon =
    Object.values(rights).find(right => file === `${right.icon}.svg`)?.icon ?? refuse('图片不存在', 'picture.missing', 404)
  return drawIcon(icon, '#FBF1DE', '#9A6B22')
})

// Paid membership

const year = 365 * 86400000
const paidUntil: Partial<Record<string, number>> = { customer: 0.4 * year, foreman: -0.1 * year }

flow('customer_PageCustomerFlow', { id }, (_, caller) => {
  const { user, world } = caller
  const bought = ownOrders(caller)
    .filter(order => !isOver(order) && order.lines.some(({ item }) => item.id === membershipItemId))
    .flatMap(({ steps }) => steps.pay ?? [])
  const story = world.openedAt + (paidUntil[user.key] ?? Number.NEGATIVE_INFINITY)
  // Renewing early extends the current period.
  const expiredAt = bought.toSorted((a, b) => a - b).reduce((end, paidAt) => Math.max(end, paidAt) + year, story)
  const serviceRecord = expiredAt > 0 && {
    paidServiceRecordStatusDict: expiredAt > Date.now() ? 'EFFECTIVE' : 'EXPIRED',
    expiredAt,
    paidService: { paidServiceDesc: offer, paidServiceImgUrl: '/pictures/banner/renew.svg', paidServiceCode: 'PLUS' },
  }
  return { data: [{ isPaid: expiredAt > Date.now(), serviceRecord: serviceRecord || null }], total: 1 }
})

const offer = `<div style="font-size:14px;line-height:22px;color:#222"><h3 style="margin:0 0 8px;font-size:16px">付费会员权益</h3>
<p>全年运费券24张，每月2张，单张最高抵扣80元。</p><p>会员日积分双倍，生日当月再赠500积分。</p>
<p>每单享2%返利，次月10日前返到账户。</p><p style="color:#999;font-size:12px">有效期自支付之日起365天，可提前续费。</p></div>`

func('customer_QueryOnePaidServiceBOBuiltInFunc', { paidServiceStatusDict: one(oneOf('ENABLED')) }, () => ({ id: 41 }))
func('b2b_item_RenderItemByPaidServicePeriodCodeFunc', { value: id }, (_, { world }) => {
  const item = world.items.find(candidate => candidate.id === membershipItemId)
  return item && { item: { id: item.id }, shop: { id: item.shopId } }
})

// Points

type Points = { id?: number; reason: string; points: number; at: number }

const day = 86400000
const gains = ['评价晒单奖励', '每日任务奖励', '会员日双倍积分', '邀请好友注册', '浏览新品奖励']
const uses = ['兑换5元运费券', '参加积分抽奖', '抵扣订单运费']

/** Every buyer has some points, the first customer more than a year of transactions. */
const records = personalRecords('积分', ({ key }, { openedAt }): Points[] => {
  const isBusy = key === 'customer'
  const count = isBusy ? 400 : 24
  return Array.from({ length: count }, (_, index) => ({
    index,
    at: openedAt - index * (isBusy ? 1 : 16) * day - 7 * 3600000,
  })).flatMap(({ index, at }) => [
    { reason: gains[index % gains.length] ?? '', points: 10 + ((index * 7) % 5) * 10, at },
    ...(index % 9 === 4
      ? [{ reason: uses[Math.floor(index / 9) % uses.length] ?? '', points: -5 - (index % 4) * 5, at: at + 3600000 }]
      : []),
  ])
})

/** Points expire at the end of the month, one year later. */
const endOf = ({ at }: Points) => {
  const date = new Date(at)
  return new Date(date.getFullYear() + 1, date.getMonth() + 1, 1).getTime() - 1
}

/** Received orders earn points, too. Newest first. */
function pointsOf(caller: Caller): Points[] {
  const ofOrders = ownOrders(caller)
    .filter(({ accountId }) => accountId === caller.user.id)
    .flatMap(order => {
      const points = Math.floor(paidCents(order) / 1000)
      return order.steps.sign && points
        ? [{ id: order.id, reason: `购物返积分（订单${order.code}）`, points, at: order.steps.sign }]
        : []
    })
  return [...records.own(caller), ...ofOrders].toSorted((a, b) => b.at - a.at)
}

/** The unused part of each gain. The oldest points are spent first. */
function remainingGains(all: Points[]) {
  const kept: { points: number; endsAt: number }[] = []
  for (const entry of all.toReversed()) {
    if (entry.points > 0) kept.push({ points: entry.points, endsAt: endOf(entry) })
    let open = Math.max(-entry.points, 0)
    for (const gain of kept) {
      if (gain.endsAt < entry.at) continue
      const used = Math.min(open, gain.points)
      gain.points -= used
      open -= used
    }
  }
  return kept.filter(({ endsAt }) => endsAt > Date.now())
}

const account = { customer: reference }

func('customer_QueryIntegralAccountTypeCodeFunc', none, () => ({ id: 51 }))
func('customer_QueryAssetsAccountByCustomFunc', { ...account, accountType: reference }, (_, caller) => ({
  availableAmt: { value: sum(remainingGains(pointsOf(caller)), ({ points }) => points) },
}))
flow(
  'customer_CountExpiringPointFlow',
  { ...account, day: one(number), assetsAccountType: reference },
  ({ day: days }, caller) => {
    const until = new Date().setHours(24, 0, 0, 0) + days * day
    return {
      value: sum(
        remainingGains(pointsOf(caller)).filter(({ endsAt }) => endsAt < until),
        ({ points }) => points,
      ),
    }
  },
)
flow('customer_ListTransDetailFlow', paged({ ...account, transRuleOperateTypeDict: oneOf('UP', 'DOWN') }), (query, caller) => {
  const isGain = query.transRuleOperateTypeDict === 'UP'
  const rows = pointsOf(caller)
    .filter(({ points }) => points > 0 === isGain)
    .map(entry => ({
      id: entry.id,
      transDetailReason: entry.reason,
      tradedAt: entry.at,
      ...(isGain ? { totalAmt: { value: entry.points }, expiredAt: endOf(entry) } : { debtAmt: { value: -entry.points } }),
    }))
  return page(rows, query)
})
