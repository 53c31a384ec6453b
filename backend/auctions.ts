import { id, number, paged, record, reference, text } from './arguments'
import { type Caller, controller, func, page, records, refuse } from './mall'
import { type Item, priceOf, type Sku } from './world/goods'
import type { World } from './world/world'

type AuctionType = 'BRITISH_BIDDING' | 'AMERICAN_BIDDING' | 'DUTCH_BIDDING'
type Offer = {
  id: number
  createdAt: number
  entity: { entityId: number; entityName: string }
  lineId: number
  amt: number
  qty: number
}

type Auction = {
  id: number
  type: AuctionType
  item: Item
  preheatStartTime: number
  activityStartTime: number
  activityEndTime: number
  depositAmt: number
  priceIncreaseRange: number
  lines: { id: number; sku: Sku; activityNumber: number; startingPrice: number }[]
  /** Companies that take part, and those that want a reminder of the start. */
  joined: Set<number>
  reserved: Set<number>
  /** Newest first. */
  offers: Offer[]
}

const hour = 3600000

/** Type, item, start and end in hours from now, deposit, and number of other companies' bids. */
const initialAuctions: [AuctionType, item: number, start: number, end: number, deposit: number, bids: number][] = [
  ['BRITISH_BIDDING', 10036, -30, 60, 0, 3],
  ['DUTCH_BIDDING', 10118, -2, 46, 0, 0],
  ['AMERICAN_BIDDING', 10174, 20, 92, 0, 0],
  ['AMERICAN_BIDDING', 10062, -6, 30, 0, 0],
  ['BRITISH_BIDDING', 10183, -12, 84, 5000, 5],
  ['BRITISH_BIDDING', 10147, 120, 192, 20000, 0],
  ['BRITISH_BIDDING', 10023, -240, -168, 0, 26],
  ['AMERICAN_BIDDING', 10054, -300, -228, 2000, 8],
  ['DUTCH_BIDDING', 10128, -360, -336, 0, 1],
  ['BRITISH_BIDDING', 10091, -480, -408, 0, 0],
  ['AMERICAN_BIDDING', 10077, -600, -528, 0, 14],
  ['BRITISH_BIDDING', 10159, -720, -648, 10000, 6],
]

export const auctions = records((world: World): Auction[] => {
  const others = world.accounts.filter(({ role }) => ['BIG_CONSUMER', 'BIG_CONSUMER_X', 'PURCHASER'].includes(role))
  const dealer = world.accounts.find(({ role }) => role === 'DEALER')
  return initialAuctions.flatMap(([type, itemId, start, end, depositAmt, bids], index) => {
    const item = world.items.find(({ id }) => id === itemId)
    if (!item) return []
    const priceIncreaseRange = 1
    const activityStartTime = world.openedAt + start * hour
    const activityEndTime = world.openedAt + end * hour
    const lines = item.skus.map(sku => ({
      id: sku.id + 8000000,
      sku,
      activityNumber: 200,
      startingPrice: priceOf(sku, 'DEALER'),
    }))
    const between = (Math.min(activityEndTime, world.openedAt) - activityStartTime) / (bids + 1)
    const offers = Array.from({ length: bids }, (_, count) => {
      const line = lines[count % Math.min(lines.length, 2)]
      const entity = others[count % others.length]?.entity
      return line && entity
        ? {
            id: world.newId(),
            createdAt: Math.round(activityStartTime + (count + 1) * between),
            entity,
            lineId: line.id,
            amt: raiseAmount(line.startingPrice, count * priceIncreaseRange),
            qty: 40 + 20 * (count % 5),
          }
        : []
    }).flat()
    return {
      id: 8001 + index,
      type,
      item,
      preheatStartTime: activityStartTime - 78 * hour,
      activityStartTime,
      activityEndTime,
      depositAmt,
      priceIncreaseRange,
      lines,
      // Deposits cannot be paid in the client, so the dealer has already paid them.
      joined: new Set([
        ...offers.map(({ entity }) => entity.entityId),
        ...(depositAmt && dealer ? [dealer.entity.entityId] : []),
      ]),
      reserved: new Set<number>(),
      offers: offers.toReversed(),
    }
  })
})

const raiseAmount = (amt: number, by: number) => Math.round((amt + by) * 100) / 100

export function auctionOf(item: Item, { world, visitor }: Caller) {
  const auction = auctions(world).find(candidate => candidate.item === item)
  if (!auction) return
  return {
    activity: {
      ...summary(auction),
      preheatStartTime: auction.preheatStartTime,
      depositAmt: auction.depositAmt,
      isPayDeposit: visitor ? auction.joined.has(visitor.entity.entityId) : false,
    },
    lineOf: (sku: Sku) => auction.lines.filter(line => line.sku === sku).map(line => lineRecord(auction, line))[0],
  }
}

func('b2b_campaign_PurchaserJoinAuctionFunc', { activityId: id }, ({ activityId }, { world, user }) => {
  find(world, activityId).joined.add(user.entity.entityId)
  return true
})

func('b2b_campaign_TakePartInAuctionRecordFunc', { auctionActivityBO: reference }, ({ auctionActivityBO }, { world, user }) => {
  find(world, auctionActivityBO.id).reserved.add(user.entity.entityId)
  return true
})

const auctionSku = { activityId: id, auctionType: text, auctionSkuBO: record({ id, sku: reference }) }
/** The item page sends numbers, the auction page text. */
const typed = number.or(text.transform(Number)).optional()

func(
  'b2b_campaign_AuctionPurchaserOfferFunc',
  { ...auctionSku, auctionStatusDict: text, amt: typed, qty: typed },
  (bid, caller) => {
    const { world, user } = caller
    const auction = find(world, bid.activityId)
    const line = auction.lines.find(known => known.id === bid.auctionSkuBO.id) ?? refuse('竞价商品不存在')
    const { amt = 0, qty = 0 } = bid
    if (statusOf(auction) !== 'ACTIVE') refuse('竞价未开始或已结束')
    if (!auction.joined.has(user.entity.entityId)) refuse('请先参加活动')
    if (!(amt > 0) || !(qty > 0)) refuse('请输入正确的报价和数量')
    if (lineStatus(auction, line.id) === 'END') refuse('该商品已成交')
    if (qty > line.activityNumber) refuse(`数量不能超过${line.activityNumber}${auction.item.saleUnit.unitName}`)
    const last = auction.offers.find(({ lineId }) => lineId === line.id)
    const lowest = last ? raiseAmount(last.amt, auction.priceIncreaseRange) : line.startingPrice
    if (auction.type !== 'DUTCH_BIDDING' && amt < lowest) refuse(`报价不能低于${lowest}元`)
    auction.offers.unshift({ id: world.newId(), createdAt: Date.now(), entity: user.entity, lineId: line.id, amt, qty })
    return true
  },
)

func('b2b_campaign_QueryAuctionDetailBeforeOfferFunc', auctionSku, ({ activityId, auctionSkuBO }, { world }) => {
  const auction = find(world, activityId)
  const offers = auction.offers.filter(({ lineId }) => lineId === auctionSkuBO.id)
  return {
    depositAmt: auction.depositAmt,
    priceIncreaseRange: auction.priceIncreaseRange,
    startingPrice: auction.lines.find(line => line.id === auctionSkuBO.id)?.startingPrice,
    lastAmt: offers[0]?.amt,
    lastQty: offers[0]?.qty,
    auctionOfferDetailVOList: offers.map(offer => offerRecord(auction, offer)),
  }
})

const name = 'b2b_campaign_AuctionActivityController'

controller(name, 'findAuctionDetail', paged({ id }), (asked, { world }) => {
  const auction = find(world, asked.id)
  return { ...summary(auction), item: { itemName: auction.item.name, itemCode: `M${auction.item.id}` } }
})

controller(name, 'purchaserPagingList', paged(), (query, { world, user }) => {
  const rows = auctions(world)
    .toSorted((a, b) => b.activityStartTime - a.activityStartTime)
    .map(auction => ({ ...summary(auction), isPayDeposit: auction.joined.has(user.entity.entityId) }))
  return page(rows, query)
})

controller(name, 'purchaserOfferPagingList', paged({ activityId: id }), (query, { world }) => {
  const auction = find(world, query.activityId)
  return page(
    auction.offers.map(offer => offerRecord(auction, offer)),
    query,
  )
})

const find = (world: World, key: number) => auctions(world).find(auction => auction.id === key) ?? refuse('竞价活动不存在')

function statusOf({ preheatStartTime, activityStartTime, activityEndTime }: Auction) {
  const now = Date.now()
  if (now < preheatStartTime) return 'INIT'
  if (now < activityStartTime) return 'PREHEAT'
  return now < activityEndTime ? 'ACTIVE' : 'END'
}

/** The first bid ends a Dutch auction. */
const lineStatus = (auction: Auction, line: number) =>
  auction.type === 'DUTCH_BIDDING' && auction.offers.some(({ lineId }) => lineId === line) ? 'END' : statusOf(auction)

/** Items in an auction have a single price, regardless of the delivery method. */
export const isInAuction = (item: Item, world: World) =>
  auctions(world).some(
    auction =>
      auction.item === item && auction.lines.some(({ id: line }) => ['PREHEAT', 'ACTIVE'].includes(lineStatus(auction, line))),
  )

const summary = (auction: Auction) => ({
  id: auction.id,
  activityCode: `JJ${auction.id}`,
  activityName: `${auction.item.name}专场竞价`,
  activityDescription: '报价最优者成交，成交后转为订单。',
  auctionTypeDict: auction.type,
  activityStatusDict: statusOf(auction),
  actionDict: 'TO_ORDER',
  activityStartTime: auction.activityStartTime,
  activityEndTime: auction.activityEndTime,
  applicantsNum: auction.joined.size,
  auctionSkuList: auction.lines.map(line => lineRecord(auction, line)),
})

const lineRecord = (auction: Auction, { id: lineId, sku, activityNumber }: Auction['lines'][number]) => ({
  id: lineId,
  sku: { id: sku.id, name: auction.item.name },
  skuCode: `SKU${sku.id}`,
  saleAttributionStr: sku.attributes.map(({ attrVal }) => attrVal).join(' '),
  activityNumber,
  activityStatusDict: lineStatus(auction, lineId),
})

/** The latest bid for a lot leads. */
function offerRecord(auction: Auction, { lineId, entity, ...offer }: Offer) {
  const isLeading = auction.offers.find(other => other.lineId === lineId)?.id === offer.id
  const line = auction.lines.find(known => known.id === lineId)
  return {
    ...offer,
    entity: { id: entity.entityId, entityName: entity.entityName },
    actualQty: isLeading ? offer.qty : 0,
    auctionStatusDict: isLeading ? 'LEAD' : 'ELIMINATE',
    auctionSkuBO: line && lineRecord(auction, line),
  }
}
