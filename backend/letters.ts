import { id, one, oneOf, paged } from './arguments'
import { companyRecords, flow, func, page } from './mall'
import { orders } from './orders/orderBook'
import type { Account, World } from './world/world'

type LetterFields = { isRead: 'READ' | 'UNREAD'; createdAt: number; template: object }

/** Letters of the mall to its buyers. */
const letters = companyRecords('消息', createLetters)

flow('notice2b_PageUserStationLetterDetailFlow', paged({ isRead: one(oneOf('READ', 'UNREAD')).optional() }), (query, caller) => {
  const rows = letters
    .own(caller)
    .filter(({ isRead }) => !query.isRead || isRead === query.isRead)
    .toSorted((a, b) => b.createdAt - a.createdAt)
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
  unReadCount: letters.own(caller).filter(({ isRead }) => isRead === 'UNREAD').length,
}))

func('notice2b_UpdateUserStationLetterReadFunc', { id }, (letter, caller) => {
  letters.find(caller, letter.id).isRead = 'READ'
  return true
})

flow('notice2b_UpdateUserStationLetterAllReadFlow', {}, (_, caller) => {
  for (const letter of letters.own(caller)) letter.isRead = 'READ'
  return true
})

function createLetters(buyer: Account, world: World): LetterFields[] {
  const ofOrders = orders.of(world, buyer).flatMap(({ code, steps }) => {
    const related = { relatedUrl: `/buyer/order/detail/${code}` }
    const news = [
      { at: steps.ship, template: { title: '订单已发货', content: `您的订单${code}已发货，请注意查收。`, ...related } },
      { at: steps.reject, template: { title: '订单被驳回', content: `您的订单${code}被商家驳回，货款已退回。`, ...related } },
    ]
    return news.flatMap(({ at, template }) => (at ? [{ createdAt: at, template }] : []))
  })
  const past = (days: number) => world.openedAt - days * 86400000
  const notices = [
    {
      createdAt: past(2),
      template: {
        title: '系统维护通知',
        content:
          '为提升下单速度，商城将于本周日凌晨2:00至4:00进行系统维护。维护期间可以浏览商品，暂时无法提交订单、支付与申请售后。已支付的订单不受影响，仓库照常发货。给您带来不便，敬请谅解。',
      },
    },
    {
      createdAt: past(4),
      template: {
        title: '您关注的瓷砖降价了',
        content: '通体大理石瓷砖本周直降8%，满百件再享九五折。活动截止到本月最后一天，库存有限，售完即止，欢迎到商品页查看详情。',
        cover: '/pictures/goods/tile-2-0-0.svg',
      },
    },
    {
      createdAt: past(30),
      template: {
        title: '建材焕新季开始了',
        content: '全场满2000元立减，瓷砖满百件再享折扣，欢迎选购。',
        cover: '/pictures/banner/renew.svg',
        imageSize: { width: 600, height: 300 },
        relatedUrl: '/search',
      },
    },
    ...(buyer.key === 'customer' ? monthly(past) : []),
  ]
  const week = 7 * 86400000
  return [...ofOrders, ...notices].map(letter => ({
    ...letter,
    isRead: letter.createdAt < world.openedAt - week ? 'READ' : 'UNREAD',
  }))
}

/** Who has been a customer for years has many. */
const monthly = (past: (days: number) => number) =>
  Array.from({ length: 36 }, (_, index) => ({
    createdAt: past(10 + index * 30),
    template: {
      title: '积分变动提醒',
      content: `您上月的积分已经结算，共${36 - index}期。请留意月底到期的积分。`,
      ...(index % 2 ? { relatedUrl: '/member-center/points-record' } : {}),
    },
  }))
