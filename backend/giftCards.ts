import { type Caller, get, type PageQuery, page, post, records, refuse } from './mall'
import { amount, sum } from './world/money'
import type { World } from './world/world'

type GiftCard = {
  id: number
  accountId: number
  key: string
  faceCents: number
  startAt: number
  expiredAt: number
  /** Spent (1) or given back (2). */
  uses: { id: number; eventId: string; type: 1 | 2; cents: number; createdAt: number }[]
}

const day = 86400000
const cards = records(createCards)

const own = ({ world, user }: Caller) => cards(world).filter(({ accountId }) => accountId === user.id)
const leftOn = ({ faceCents, uses }: GiftCard) => faceCents - sum(uses, ({ type, cents }) => (type === 1 ? cents : -cents))
const isExpired = ({ expiredAt }: GiftCard) => expiredAt < Date.now()
const isUsable = (card: GiftCard) => !isExpired(card) && leftOn(card) > 0

get('/api/promotion/user/card/paging', (query: PageQuery & { history?: string }, caller) =>
  page(
    own(caller)
      .filter(card => isUsable(card) !== (query.history === 'true'))
      .map(card => cardRecord(card)),
    query,
  ),
)

get('/api/promotion/user/card/summary', (_, caller) => ({
  availableCount: own(caller).filter(isUsable).length,
  expiredCount: own(caller).filter(isExpired).length,
  usedCount: own(caller).filter(card => !isExpired(card) && leftOn(card) === 0).length,
}))

get('/api/promotion/user/card/usage', (query: PageQuery & { benefitId: string }, caller) => {
  const card = own(caller).find(({ id }) => id === Number(query.benefitId)) ?? refuse('礼品卡不存在')
  const rows = card.uses.map(({ id, eventId, type, cents, createdAt }, index) => ({
    id,
    eventId,
    type,
    delta: amount(cents).value,
    remain: amount(leftOn({ ...card, uses: card.uses.slice(0, index + 1) })).value,
    createdAt,
  }))
  return page(rows.toReversed(), query)
})

/** The key of a card tells its value in yuan: CARD000000000200. It binds once. */
post('/api/promotion/user/card/exchange', ({ resourceCode }: { resourceCode: string }, { world, user }) => {
  const key = resourceCode?.trim()
  const yuan = Number(/^CARD(\d{12})$/.exec(key)?.[1])
  if (!yuan) refuse('卡密不正确')
  if (cards(world).some(card => card.key === key)) refuse('该礼品卡已被绑定')
  const now = Date.now()
  cards(world).unshift({
    id: world.newId(),
    accountId: user.id,
    key,
    faceCents: yuan * 100,
    startAt: now,
    expiredAt: now + 365 * day,
    uses: [],
  })
  return true
})

type Benefit = { benefitId?: number; benefitType?: string }

/** The cards beside an order: those that are ticked pay for it, one after the other. */
export function cardsForOrder(caller: Caller, needCents: number, benefits: Benefit[] = []) {
  let open = needCents
  const rows = own(caller).map(card => {
    const checked = isUsable(card) && benefits.some(({ benefitId }) => Number(benefitId) === card.id)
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
function createCards({ accounts, openedAt, newId }: World): GiftCard[] {
  const use = (cents: number, daysAgo: number) => ({
    id: newId(),
    eventId: `DD${openedAt - daysAgo * day}`,
    type: 1 as const,
    cents,
    createdAt: openedAt - daysAgo * day,
  })
  return accounts.flatMap(({ id: accountId }) =>
    [
      { faceCents: 50000, daysLeft: 200, uses: [use(12050, 40), use(3000, 12)] },
      { faceCents: 20000, daysLeft: -15, uses: [] },
      { faceCents: 10000, daysLeft: 120, uses: [use(10000, 60)] },
    ].map(({ daysLeft, ...card }) => ({
      ...card,
      id: newId(),
      accountId,
      key: '',
      startAt: openedAt - 165 * day,
      expiredAt: openedAt + daysLeft * day,
    })),
  )
}
