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
  /** Companies that take part, and those that want to be told of the start. */
  joined: Set<number>
  reserved: Set<number>
  /** Newest first. */
  offers: Offer[]
}

const hour = 3600000

export const auctions = records((world: World): Auction[] =>
  (
    [
      ['BRITISH_BIDDING', 10036, -30, 60],
      ['DUTCH_BIDDING', 10118, -2, 46],
      ['AMERICAN_BIDDING', 10174, 20, 92],
    ] as const
  ).flatMap(([type, itemId, start, end], index) => {
    const item = world.items.find(({ id }) => id === itemId)
    return item
      ? {
          id: 8001 + index,
          type,
          item,
          preheatStartTime: world.openedAt - 48 * hour,
          activityStartTime: world.openedAt + start * hour,
          activityEndTime: world.openedAt + end * hour,
          depositAmt: 0,
          priceIncreaseRange: 1,
          lines: item.skus.map(sku => ({
            id: sku.id + 8000000,
            sku,
            activityNumber: 200,
            startingPrice: priceOf(sku, 'DEALER'),
          })),
          joined: new Set<number>(),
          reserved: new Set<number>(),
          offers: [],
        }
      : []
  }),
)

/** The auction of an item as its page reads it. */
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
/** The item page counts, the page of the auction sends what was typed. */
const typed = number.or(text.transform(Number)).optional()

func(
  'b2b_campaign_AuctionPurchaserOfferFunc',
  { ...auctionSku, auctionStatusDict: text, amt: typed, qty: typed },
  (bid, caller) => {
    const { world, user } = caller
    const auction = find(world, bid.activityId)
    const line = auction.lines.find(known => known.id === bid.auctionSkuBO.id) ?? refuse('竞价商品不存在')
    const { amt = 0, qty = 0 } = bid
    if (statusOf(auction) !== 'ACTIVE') refuse('竞价未在进行中')
    if (!auction.joined.has(user.entity.entityId)) refuse('请先参加活动')
    if (!(amt > 0) || !(qty > 0)) refuse('请输入正确的报价和数量')
    if (qty > line.activityNumber) refuse(`数量不能超过${line.activityNumber}`)
    const last = auction.offers.find(({ lineId }) => lineId === line.id)
    const lowest = last ? last.amt + auction.priceIncreaseRange : line.startingPrice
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
  const rows = auctions(world).map(auction => ({ ...summary(auction), isPayDeposit: auction.joined.has(user.entity.entityId) }))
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
  activityStatusDict: statusOf(auction),
})

/** The newest offer of a line leads. */
function offerRecord(auction: Auction, { lineId, ...offer }: Offer) {
  const isLeading = auction.offers.find(other => other.lineId === lineId)?.id === offer.id
  const line = auction.lines.find(known => known.id === lineId)
  return {
    ...offer,
    actualQty: isLeading ? offer.qty : 0,
    auctionStatusDict: isLeading ? 'LEAD' : 'ELIMINATE',
    auctionSkuBO: line && lineRecord(auction, line),
  }
}
