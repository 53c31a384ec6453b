import { id, one, oneOf, paged } from './arguments'
import { type Caller, companyRecords, flow, func, page, records } from './mall'
import { orders } from './orders/orderBook'
import type { Order } from './orders/orderRecord'
import type { Account } from './world/world'

type Letter = { id: number; createdAt: number; template: object }

/** Messages to all buyers. */
const notices = companyRecords('消息', createNotices)

/** When each message was last read. */
const readAt = records(() => new Map<number, number>())
const week = 7 * 86400000

/** Newest first. The message of an order shows its latest event. Messages older than a week are read at the start. */
function lettersOf(caller: Caller) {
  const { openedAt } = caller.world
  const read = readAt(caller.world)
  return [...notices.own(caller), ...orders.own(caller).flatMap(newsOf)]
    .map(letter => ({ ...letter, isRead: (read.get(letter.id) ?? openedAt - week) >= letter.createdAt ? 'READ' : 'UNREAD' }))
    .toSorted((a, b) => b.createdAt - a.createdAt)
}

function newsOf({ id: key, code, steps }: Order): Letter[] {
  const [title, content, createdAt] = steps.reject
    ? ['订单被驳回', `您的订单${code}被商家驳回，货款已退回。`, steps.reject]
    : ['订单已发货', `您的订单${code}已发货，请注意查收。`, steps.ship]
  return createdAt ? [{ id: key, createdAt, template: { title, content, relatedUrl: `/buyer/order/detail/${code}` } }] : []
}

flow('notice2b_PageUserStationLetterDetailFlow', paged({ isRead: one(oneOf('READ', 'UNREAD')).optional() }), (query, caller) => {
  const rows = lettersOf(caller)
    .filter(({ isRead }) => !query.isRead || isRead === query.isRead)
    .map(letter => ({
      id: letter.id,
      messageId: letter.id,
      isRead: letter.isRead,
      createdAt: letter.createdAt,
      stationLetterContent: { content: JSON.stringify({ noticeTemplate: letter.template }) },
    }))
  return page(rows, query)
})

flow('notice_StatisticsUserStationLetterFlow', {}, (_, caller) => ({
  unReadCount: lettersOf(caller).filter(({ isRead }) => isRead === 'UNREAD').length,
}))

func('notice2b_UpdateUserStationLetterReadFunc', { id }, (asked, caller) => markRead(caller, asked.id))

flow('notice2b_UpdateUserStationLetterAllReadFlow', {}, (_, caller) => markRead(caller))

function markRead(caller: Caller, key?: number) {
  for (const letter of lettersOf(caller)) {
    if (!key || letter.id === key) readAt(caller.world).set(letter.id, caller.world.now())
  }
  return true
}

function createNotices(buyer: Account, { openedAt }: { openedAt: number }): Omit<Letter, 'id'>[] {
  const daysAgo = (days: number) => openedAt - days * 86400000
  return [
    {
      createdAt: daysAgo(2),
      template: {
        title: '系统维护通知',
        content:
          '为提升下单速度，商城将于本周日凌晨2:00至4:00进行系统维护。维护期间可以浏览商品，暂时无法提交订单、支付与申请售后。已支付的订单不受影响，仓库照常发货。给您带来不便，敬请谅解。',
      },
    },
    {
      createdAt: daysAgo(4),
      template: {
        title: '您关注的瓷砖降价了',
        content: '通体大理石瓷砖本周直降8%，满百件再享九五折。活动截止到本月最后一天，库存有限，售完即止，欢迎到商品页查看详情。',
        cover: '/pictures/goods/tile-2-0-0.webp',
      },
    },
    {
      createdAt: daysAgo(30),
      template: {
        title: '建材焕新季开始了',
        content: '全场满2000元立减，瓷砖满百件再享折扣，欢迎选购。',
        cover: '/pictures/banner/renew.svg',
        imageSize: { width: 600, height: 300 },
        relatedUrl: '/search',
      },
    },
    ...(buyer.key === 'customer' ? createMonthlyMessages(daysAgo) : []),
  ]
}

/** Long-standing customers have many messages. */
const createMonthlyMessages = (daysAgo: (days: number) => number) =>
  Array.from({ length: 36 }, (_, index) => ({
    createdAt: daysAgo(10 + index * 30),
    template: {
      title: '积分变动提醒',
      content: '您上月的积分已结算，请留意月底到期的积分。',
      ...(index % 2 ? { relatedUrl: '/member-center/points-record' } : {}),
    },
  }))
