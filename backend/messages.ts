import { id, one, oneOf, paged } from './arguments'
import { companyRecords, flow, func, page } from './mall'
import { orders } from './orderBook'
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
  const welcome = {
    createdAt: world.openedAt - 30 * 86400000,
    template: {
      title: '建材焕新季开始了',
      content: '全场满2000元立减，瓷砖满百件再享折扣，欢迎选购。',
      cover: '/pictures/goods/tile-0-0-0.svg',
      imageSize: { width: 600, height: 600 },
      relatedUrl: '/search',
    },
  }
  const week = 7 * 86400000
  return [...ofOrders, welcome].map(letter => ({
    ...letter,
    isRead: letter.createdAt < world.openedAt - week ? 'READ' : 'UNREAD',
  }))
}
