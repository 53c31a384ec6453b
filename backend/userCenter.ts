import { id, none, one, oneOf, paged } from './arguments'
import { func, page } from './mall'
import { ownOrders } from './orders/orderBook'
import { isOver, keptOf, type Order } from './orders/orderRecord'
import { lineRecord } from './orders/orders'
import type { Item } from './world/goods'
import { amount, sum } from './world/money'
import type { World } from './world/world'

// A dealer's purchases by product group

type Period = 'ON_DAY' | 'ON_MONTH' | 'ON_YEAR' | 'ON_TOTAL'
const period = oneOf('ON_DAY', 'ON_MONTH', 'ON_YEAR', 'ON_TOTAL')

const day = 86400000

/** The previous day is a full calendar day. Longer periods end now. */
function isInPeriod(period: Period, moment: number) {
  const today = new Date().setHours(0, 0, 0, 0)
  if (period === 'ON_DAY') return moment >= today - day && moment < today
  return period === 'ON_TOTAL' || moment > Date.now() - (period === 'ON_MONTH' ? 30 : 365) * day
}

/** Product groups with their categories. */
const tags = [
  { tagId: 1, tagName: '石膏板', categories: ['纸面石膏板'] },
  { tagId: 2, tagName: '龙骨', categories: ['轻钢龙骨', '收边角铝'] },
  { tagId: 3, tagName: '粉料砂浆', categories: ['硅酸盐水泥', '预拌抹灰砂浆', '内墙腻子粉', '瓷砖胶'] },
  { tagId: 4, tagName: '石膏板+', categories: ['多层实木板', '免漆生态板', '欧松板', '自攻螺丝'] },
]

func('domain_trade2b_QueryTradeAmtAndCountFunc', { statisticStrategy: period }, ({ statisticStrategy }, caller) => {
  const lines = linesIn(ownOrders(caller), statisticStrategy, caller.world)
  const pieces = (categories: string[]) =>
    sum(
      lines.filter(({ category }) => categories.includes(category.name)),
      ({ kept }) => kept.quantity,
    )
  return {
    tradeTagSaleAmtList: tags.map(({ tagId, tagName, categories }) => ({
      tagId,
      tagName,
      value: amount(
        sum(
          lines.filter(({ category }) => categories.includes(category.name)),
          ({ kept }) => kept.payCents,
        ),
      ).value,
      unitName: '元',
    })),
    tradeTagSaleCountList: tags.map(({ tagId, tagName, categories }) => ({
      tagId,
      tagName,
      value: pieces(categories),
      unitName: '件',
      childTradeTagSaleDataList: categoriesOf(caller.world)
        .filter(({ name }) => categories.length > 1 && categories.includes(name))
        .map(category => ({ tagId: category.id, tagName: category.name, value: pieces([category.name]) })),
    })),
  }
})

const ofTag = paged({ statisticStrategy: one(period), tagId: one(id) })

func('domain_trade2b_GetStatisticTradeOrderLineFunc', ofTag, ({ tagId, ...query }, caller) => {
  const names = tags.find(tag => tag.tagId === tagId)?.categories
  const rows = linesIn(ownOrders(caller), query.statisticStrategy, caller.world)
    .filter(({ category }) => (names ? names.includes(category.name) : category.id === tagId))
    .map(({ line, kept, order, category }) => {
      const record = lineRecord(line, order, caller.world)
      const { length, width, height, weight } = line.item.measures
      return {
        ...record,
        tradeQty: kept.quantity,
        baseTradeOrderLinePrice: { ...record.baseTradeOrderLinePrice, needPayAmt: amount(kept.payCents) },
        tradeOrder: { tradeOrderCode: order.code },
        skuJson: {
          ...record.skuJson,
          skuCode: `SKU${line.sku.id}`,
          category: { categoryDscp: category.name },
          volume: Math.round((length * width * height) / 1000) / 1000000,
          netWeight: weight,
        },
      }
    })
  return page(rows, query)
})

/** 500,000 yuan a year earn the full rebate. */
func('domain_trade2b_QueryPerformanceDoneFunc', none, (_, caller) => {
  const own = ownOrders(caller)
  const yearCents = sum(linesIn(own, 'ON_YEAR', caller.world), ({ kept }) => kept.payCents)
  const promoted = linesIn(own, 'ON_MONTH', caller.world).filter(({ line }) => line.promotions?.promotionAmountList?.length)
  return { yearRebateDoneRate: Math.round(yearCents / 5000) / 100, monthPromoteCount: promoted.length }
})

/** Purchases on credit still have to be paid. */
func('domain_trade2b_QueryBillDataFunc', { statisticStrategy: period }, ({ statisticStrategy }, caller) => {
  const payments = boughtIn(ownOrders(caller), statisticStrategy).flatMap(order => order.payments)
  const total = (isOwed: boolean) =>
    amount(
      sum(
        payments.filter(({ dueAt }) => !!dueAt === isOwed),
        ({ cents, refundedCents = 0 }) => cents - refundedCents,
      ),
    ).value
  return { needPayAmt: total(true), paidAmt: total(false), amtUnitName: '元' }
})

const boughtIn = (orders: Order[], period: Period) =>
  orders.filter(order => order.steps.pay && isInPeriod(period, order.steps.pay) && !isOver(order))

const linesIn = (orders: Order[], period: Period, world: World) =>
  boughtIn(orders, period).flatMap(order =>
    order.lines
      .map(line => ({ line, kept: keptOf(line), order, category: categoryOf(line.item, world) }))
      .filter(({ line, kept }) => line.kind === 'NORMAL' && kept.quantity > 0),
  )

const categoriesOf = ({ categories }: World) => categories.flatMap(({ children }) => children.flatMap(aisle => aisle.children))

const categoryOf = ({ categoryId }: Item, world: World) =>
  categoriesOf(world).find(({ id }) => id === categoryId) ?? { id: categoryId, name: '' }
