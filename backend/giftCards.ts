import { type ArgumentOf, id, list, oneOf, record, text } from './arguments'
import { type Caller, get, type Owned, page, personalRecords, post, refuse } from './mall'
import { amount, sum } from './world/money'
import type { Account, World } from './world/world'

type CardFields = {
  key: string
  faceCents: number
  startAt: number
  expiredAt: number
  /** Spent (1) or given back (2). */
  uses: { id: number; eventId: string; type: 1 | 2; cents: number; createdAt: number }[]
}
type GiftCard = Owned<CardFields>

const day = 86400000
const cards = personalRecords('礼品卡', createCards)

const leftOn = ({ faceCents, uses }: CardFields) => faceCents - sum(uses, ({ type, cents }) => (type === 1 ? cents : -cents))
const isExpired = ({ expiredAt }: CardFields) => expiredAt < Date.now()
const isUsable = (card: CardFields) => !isExpired(card) && leftOn(card) > 0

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
  usedCount: cards.own(caller).filter(card => !isExpired(card) && leftOn(card) === 0).length,
}))

get('/api/promotion/user/card/usage', { ...asked, benefitId: id }, (query, caller) => {
  const card = cards.find(caller, query.benefitId)
  const rows = card.uses.map(({ id: useId, eventId, type, cents, createdAt }, index) => ({
    id: useId,
    eventId,
    type,
    delta: amount(cents).value,
    remain: amount(leftOn({ ...card, uses: card.uses.slice(0, index + 1) })).value,
    createdAt,
  }))
  return page(rows.toReversed(), query)
})

/** The key of a card tells its value in yuan: CARD000000000200. It binds once. */
post('/api/promotion/user/card/exchange', { resourceCode: text }, ({ resourceCode }, caller) => {
  const key = resourceCode.trim()
  const yuan = Number(/^CARD(\d{12})$/.exec(key)?.[1])
  if (!yuan) refuse('卡密不正确')
  if (cards.all(caller.world).some(card => card.key === key)) refuse('该礼品卡已被绑定')
  const now = Date.now()
  cards.add(caller, { key, faceCents: yuan * 100, startAt: now, expiredAt: now + 365 * day, uses: [] })
  return true
})

/** Gift cards ticked for an order. */
export const benefits = list(
  record({ activityId: id, benefitId: id, shopId: id.optional(), benefitType: oneOf('SHOPPING_CARD', 'MEMBER_POINTS') }),
)

/** The cards beside an order: those that are ticked pay for it, one after the other. */
export function cardsForOrder(caller: Caller, needCents: number, ticked: ArgumentOf<typeof benefits> = []) {
  let open = needCents
  const rows = cards.own(caller).map(card => {
    const checked = isUsable(card) && ticked.some(({ benefitId }) => benefitId === card.id)
    const cents = checked ? Math.min(open, leftOn(card)) : 0
    open -= cents
    return { isUsable: isUsable(card), record: { ...cardRecord(card, checked), currentUse: amount(cents).value } }
  })
  const recordsOf = (usable: boolean) => rows.filter(row => row.isUsable === usable).map(({ record }) => record)
  return { openCents: open, benefitInfo: { availableList: recordsOf(true), unavailableList: recordsOf(false) } }
}

const cardRecord = (card: GiftCard, checked = false) => ({
  id: card.id,
  benefitId: card.id,
  resourceId: `LPK${card.id}`,
  available: amount(leftOn(card)).value,
  balance: amount(leftOn(card)).value,
  activity: {
    id: 8001,
    startAt: card.startAt,
    expiredAt: card.expiredAt,
    checked,
    extra: { useRemark: '全平台自营及入驻店铺通用' },
  },
  display: { details: { discount: amount(card.faceCents).value } },
})

/** Everybody has a card in use, an expired one and one that is used up. */
function createCards(_: Account, { openedAt, newId }: World): CardFields[] {
  const use = (cents: number, daysAgo: number) => ({
    id: newId(),
    eventId: `DD${openedAt - daysAgo * day}`,
    type: 1 as const,
    cents,
    createdAt: openedAt - daysAgo * day,
  })
  return [
    { faceCents: 50000, daysLeft: 200, uses: [use(12050, 40), use(3000, 12)] },
    { faceCents: 20000, daysLeft: -15, uses: [] },
    { faceCents: 10000, daysLeft: 120, uses: [use(10000, 60)] },
  ].map(({ daysLeft, ...card }) => ({ ...card, key: '', startAt: openedAt - 165 * day, expiredAt: openedAt + daysLeft * day }))
}
