import { flow, func, type PageQuery, page, records, refuse } from './mall'
import { orders } from './orderBook'
import type { World } from './world/world'

type Letter = { id: number; entityId: number; isRead: 'READ' | 'UNREAD'; createdAt: number; template: object }

/** Letters of the mall to its buyers. */
const letters = records(createLetters)

flow('notice2b_PageUserStationLetterDetailFlow', (query: PageQuery & { isRead?: { value: string } }, { world, user }) => {
  const rows = letters(world)
    .filter(({ entityId, isRead }) => entityId === user.entity.entityId && (!query.isRead || isRead === query.isRead.value))
    .toSorted((a, b) => b.createdAt - a.createdAt)
    .map(({ id, isRead, createdAt, template }) => ({
      id,
      messageId: id,
      isRead,
      createdAt,
      stationLetterContent: { content: JSON.stringify({ noticeTemplate: template }) },
    }))
  return page(rows, query)
})

flow('notice_StatisticsUserStationLetterFlow', (_, { world, user }) => ({
  unReadCount: letters(world).filter(({ entityId, isRead }) => entityId === user.entity.entityId && isRead === 'UNREAD').length,
}))

func('notice2b_UpdateUserStationLetterReadFunc', ({ id }: { id: number }, { world, user }) => {
  const letter = letters(world).find(known => known.id === Number(id) && known.entityId === user.entity.entityId)
  if (!letter) return refuse('消息不存在')
  letter.isRead = 'READ'
  return true
})

flow('notice2b_UpdateUserStationLetterAllReadFlow', (_, { world, user }) => {
  for (const letter of letters(world)) if (letter.entityId === user.entity.entityId) letter.isRead = 'READ'
  return true
})

function createLetters(world: World): Letter[] {
  const ofOrders = orders(world).flatMap(({ entityId, code, steps }) => {
    const related = { relatedUrl: `/buyer/order/detail/${code}` }
    const news = [
      { at: steps.ship, template: { title: '订单已发货', content: `您的订单${code}已发货，请注意查收。`, ...related } },
      { at: steps.reject, template: { title: '订单被驳回', content: `您的订单${code}被商家驳回，货款已退回。`, ...related } },
    ]
    return news.flatMap(({ at, template }) => (at ? [{ entityId, createdAt: at, template }] : []))
  })
  const welcome = world.accounts
    .filter(({ isSubAccount }) => !isSubAccount)
    .map(({ entity }) => ({
      entityId: entity.entityId,
      createdAt: world.openedAt - 30 * 86400000,
      template: {
        title: '建材焕新季开始了',
        content: '全场满2000元立减，瓷砖满百件再享折扣，欢迎选购。',
        cover: '/pictures/goods/tile-0-0-0.svg',
        imageSize: { width: 600, height: 600 },
        relatedUrl: '/search',
      },
    }))
  const week = 7 * 86400000
  return [...ofOrders, ...welcome].map(letter => ({
    ...letter,
    id: world.newId(),
    isRead: letter.createdAt < world.openedAt - week ? 'READ' : 'UNREAD',
  }))
}
