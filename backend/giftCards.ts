import { formatDate } from '../src/vocabulary/dates'
import { type ArgumentOf, id, list, oneOf, record, text } from './arguments'
import { type Caller, get, type Owned, page, personalRecords, post, refuse } from './mall'
import { amount, sum } from './world/money'
import type { Account, World } from './world/world'

type CardFields = {
  key: string
  faceCents: number
  startAt: number
  expiredAt: number
  /** Payments (1) and refunds (2). */
  uses: { id: number; eventId: string; type: 1 | 2; cents: number; createdAt: number }[]
}
type GiftCard = Owned<CardFields>

const day = 86400000
export const cards = personalRecords('礼品卡', createCards)

const balanceOf = ({ faceCents, uses }: CardFields) => faceCents - sum(uses, ({ type, cents }) => (type === 1 ? cents : -cents))
const isExpired = ({ expiredAt }: CardFields) => expiredAt < Date.now()
const isUsable = (card: CardFields) => !isExpired(card) && balanceOf(card) > 0

const asked = { pageNo: id, pageSize: id }

get('/api/promotion/user/card/paging', { ...asked, history: oneOf('true', 'false') }, (query, caller) =>
  page(
    cards
      .own(caller)
      .filter(card => isUsable(card) !== (query.history === 'true'))
      .map(card => cardRecord(card)),
    query,
  ),
)

get('/api/promotion/user/card/summary', {}, (_, caller) => ({
  availableCount: cards.own(caller).filter(isUsable).length,
  expiredCount: cards.own(caller).filter(isExpired).length,
  usedCount: cards.own(caller).filter(card => !isExpired(card) && balanceOf(card) === 0).length,
}))

get('/api/promotion/user/card/usage', { ...asked, benefitId: id }, (query, caller) => {
  const card = cards.find(caller, query.benefitId)
  const rows = card.uses.map(({ id: useId, eventId, type, cents, createdAt }, index) => ({
    id: useId,
    eventId,
    type,
    delta: amount(cents).value,
    remain: amount(balanceOf({ ...card, uses: card.uses.slice(0, index + 1) })).value,
    createdAt,
  }))
  return page(rows.toReversed(), query)
})

/** The key contains the value in yuan, e.g. CARD000000000200. It can only be used once. */
post('/api/promotion/user/card/exchange', { resourceCode: text }, ({ resourceCode }, caller) => {
  const key = resourceCode.replace(/\s/g, '').toUpperCase()
  const yuan = Number(/^CARD(\d{12})$/.exec(key)?.[1])
  if (!yuan) refuse('卡密不存在，请核对后重试')
  const bound = cards.all(caller.world).find(card => card.key === key)
  if (bound) refuse(bound.ownerId === caller.user.id ? '您已绑定过该礼品卡' : '该礼品卡已绑定其他账户')
  const now = Date.now()
  cards.add(caller, { key, faceCents: yuan * 100, startAt: now, expiredAt: now + 365 * day, uses: [] })
  return true
})

/** Gift cards selected for an order. */
export const benefits = list(
  record({ activityId: id, benefitId: id, shopId: id.optional(), benefitType: oneOf('SHOPPING_CARD', 'MEMBER_POINTS') }),
)

/** The gift cards for an order. The selected ones pay for it, one after the other. */
export function cardsForOrder(caller: Caller, needCents: number, ticked: ArgumentOf<typeof benefits> = []) {
  let open = needCents
  const own = cards.own(caller).toSorted((a, b) => a.expiredAt - b.expiredAt)
  const rows = own.map(card => {
    const checked = isUsable(card) && ticked.some(({ benefitId }) => benefitId === card.id)
    const cents = checked ? Math.min(open, balanceOf(card)) : 0
    open -= cents
    return { card, cents, isUsable: isUsable(card), record: { ...cardRecord(card, checked), currentUse: amount(cents).value } }
  })
  const recordsOf = (usable: boolean) => rows.filter(row => row.isUsable === usable).map(({ record }) => record)
  return {
    used: rows.flatMap(({ card, cents }): CardUse[] => (cents ? [{ cardId: card.id, cents }] : [])),
    benefitInfo: { availableList: recordsOf(true), unavailableList: recordsOf(false) },
  }
}

export type CardUse = { cardId: number; cents: number }

/** Pays for an order with its gift cards (1), or refunds them (2). */
export function recordCardUses(world: World, orderCode: string, uses: CardUse[], type: 1 | 2) {
  for (const { cardId, cents } of uses) {
    const card = cards.all(world).find(({ id: known }) => known === cardId)
    card?.uses.push({ id: world.newId(), eventId: orderCode, type, cents, createdAt: world.now() })
  }
}

const cardRecord = (card: GiftCard, checked = false) => ({
  id: card.id,
  benefitId: card.id,
  resourceId: `LPK${card.id}`,
  available: amount(balanceOf(card)).value,
  balance: amount(balanceOf(card)).value,
  activity: {
    id: 8001,
    startAt: card.startAt,
    expiredAt: card.expiredAt,
    checked,
    extra: { useRemark: '全平台自营及入驻店铺通用' },
  },
  display: { details: { discount: amount(card.faceCents).value } },
})

/** Every buyer has a partly used card, a new one, an expired one and an empty one. */
function createCards({ id: owner }: Account, { openedAt, newId }: World): CardFields[] {
  const use = (cents: number, daysAgo: number, type: 1 | 2 = 1) => ({
    id: newId(),
    eventId: `DD${formatDate(openedAt - daysAgo * day, '', 'yyyyMMdd').slice(2)}${owner * 100 + daysAgo}`,
    type,
    cents,
    createdAt: openedAt - daysAgo * day,
  })
  const busy = [use(12050, 150), use(3000, 121), use(3000, 119, 2), use(4500, 88), use(2680, 61), use(9900, 52), use(1200, 41)]
  return [
    { faceCents: 50000, daysLeft: 200, uses: busy },
    { faceCents: 100000, daysLeft: 330, uses: [] },
    { faceCents: 20000, daysLeft: -15, uses: [] },
    { faceCents: 10000, daysLeft: 120, uses: [use(10000, 60)] },
  ].map(({ daysLeft, ...card }) => ({ ...card, key: '', startAt: openedAt - 165 * day, expiredAt: openedAt + daysLeft * day }))
}
