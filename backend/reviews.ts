import { anyOf, id, list, one, oneOf, paged, record, reference, text } from './arguments'
import { type Caller, flow, func, type Owned, type PageQuery, page, personalRecords, refuse } from './mall'
import { orders, ownOrders } from './orders/orderBook'
import type { Order, OrderFields, OrderLine } from './orders/orderRecord'
import { amount } from './world/money'
import type { World } from './world/world'

type Said = { by: 'BUYER' | 'SELLER'; context: string; images: string[]; createdAt: number }
type Review = Said & { order: Order; line: OrderLine; rate: number; replies: Owned<Said>[] }

const hour = 3600000

/** Every buyer has reviewed their oldest completed order. A shop has replied to one line. */
const reviews = personalRecords<Review>('评价', (buyer, world) => {
  const oldest = orders
    .of(world, buyer)
    .filter(isReceived)
    .toSorted((a, b) => a.createdAt - b.createdAt)[0]
  return (oldest ? boughtIn(oldest) : []).map((line, index) => {
    const createdAt = (oldest?.updatedAt ?? 0) + hour
    const answer = { by: 'SELLER' as const, context: '感谢您的认可，欢迎再次选购！', images: [], createdAt: createdAt + 3 * hour }
    const more = {
      by: 'BUYER' as const,
      context: '用了两天，颜色和样板一致，很满意。',
      images: line.item.images.slice(0, 1),
      createdAt: createdAt + 50 * hour,
    }
    const replies = index ? [] : [answer, more]
    return {
      by: 'BUYER' as const,
      order: oldest as Order,
      line,
      rate: 5 - index,
      context: index
        ? '发货很快，外包装有一处磕碰，板材没有受影响。'
        : '板面平整，封边细致，环保等级和描述一致，工人说很好裁切。',
      images: line.item.images.slice(0, 2 - index),
      createdAt,
      replies: replies.map(reply => ({ ...reply, id: world.newId(), ownerId: buyer.id })),
    }
  })
})

function isReceived({ status }: Order) {
  return status === 'ORDER_SIGNED' || status === 'DONE'
}

/** Gifts need no review. */
const boughtIn = ({ lines }: Order) => lines.filter(({ kind }) => kind === 'NORMAL')

const linesToReview = (caller: Caller) =>
  ownOrders(caller)
    .filter(isReceived)
    .flatMap(order => boughtIn(order).map(line => ({ order, line })))

const goods = ({ item, sku, unitCents }: OrderLine) => ({
  name: item.name,
  image: item.mainImage,
  attributes: sku.attributes,
  skuAttributes: sku.attributes,
  item: { id: item.id },
  salePrc: amount(unitCents),
})

const received = paged({ tradeOrderStatus: record({ displayStatus: record({ value: oneOf('DONE') }) }) })

flow('bbc_trade_PageTradeOrderForBuyerIdFlow', received, (query, caller) => {
  const written = new Set(reviews.own(caller).map(({ line }) => line))
  const { data, total } = page(ownOrders(caller).filter(isReceived), query)
  const rows = data.map(order => {
    const bought = boughtIn(order)
    const open = bought.filter(line => !written.has(line))
    return {
      id: order.id,
      tradeOrderCode: order.code,
      tradeType: 'VOL_SALE_MERCHANT',
      tradeOrderCommentStatus: open.length ? undefined : 'EVALUATED',
      shop: { id: order.shopId, siteName: caller.world.shops.find(({ id: shopId }) => shopId === order.shopId)?.shopName },
      tradeOrderLineList: (open.length ? open : bought).map(line => ({
        id: line.id,
        tradeQty: line.quantity,
        sku: goods(line),
      })),
    }
  })
  return { data: rows, total }
})

flow('b2b_trade_TradeOrderLineForIdFlow', { id: anyOf(id) }, (asked, caller) =>
  linesToReview(caller)
    .filter(({ line }) => asked.id.includes(line.id))
    .map(({ order, line }) => ({
      id: line.id,
      tradeQty: line.quantity,
      sku: goods(line),
      tradeOrder: { shop: { id: order.shopId } },
    })),
)

/** A review with its replies. */
function reviewRecord(review: Owned<Review>, world: World) {
  const { order, line, rate, replies, ownerId } = review
  const buyer = world.accounts.find(({ id: key }) => key === ownerId)
  const users = { BUYER: { username: buyer?.nickname, userAvatar: buyer?.avatar }, SELLER: { username: '商家' } }
  const comment = ({ id: key, by, context, images, createdAt }: Owned<Said>) => ({
    id: key,
    context,
    images,
    createdAt,
    userTypeDict: by,
    user: users[by],
  })
  const turn = replies.findIndex(({ by }) => by === 'BUYER')
  const more = replies[turn]
  const answers = more ? replies.slice(0, turn) : replies
  return {
    ...comment(review),
    rate,
    tradeOrderLine: {
      id: line.id,
      tradeOrder: { id: order.id },
      sku: goods(line),
      inventoryLineBOList: [{ inventoryBO: { shop: { id: order.shopId } } }],
    },
    merchantReply: answers.map(comment),
    reviewComment: more && { ...comment(more), merchantReply: replies.slice(turn + 1).map(comment) },
  }
}

function newestReviews(among: Owned<Review>[], query: PageQuery, world: World) {
  const { data, total } = page(
    among.toSorted((a, b) => b.createdAt - a.createdAt),
    query,
  )
  return { data: data.map(review => reviewRecord(review, world)), total }
}

func('b2b_item_PagingCommentForPersonFunc', paged(), (query, caller) => newestReviews(reviews.own(caller), query, caller.world))

func('b2b_item_PagingCommentForItemDetailFunc', paged({ shopItem: record({ id: one(id) }) }), (query, { world }) => {
  const ofItem = reviews.all(world).filter(({ line }) => line.item.id === query.shopItem.id)
  return { commentBOPaging: newestReviews(ofItem, query, world) }
})

/** Adds the shop's reply to all open reviews of an order. */
export function answerReviews(world: World, order: OrderFields, context: string) {
  const open = reviews.all(world).filter(review => review.order === order && (review.replies.at(-1) ?? review).by === 'BUYER')
  if (!open.length) refuse('该订单没有待回复的评价')
  for (const { replies, ownerId } of open)
    replies.push({ by: 'SELLER', context, images: [], createdAt: world.now(), id: world.newId(), ownerId })
}

const comments = list(
  record({
    images: list(text),
    topId: id.or(oneOf(-1)),
    parentId: oneOf(-1),
    rate: oneOf(1, 2, 3, 4, 5),
    context: text.min(1).max(500),
    userTypeDict: oneOf('BUYER'),
    tradeOrderLine: reference,
  }),
).min(1)

flow('bbc_trade_BatchCreateTradeOrderLineCommentFlow', comments, (written, caller) => {
  const own = reviews.own(caller)
  const known = written.map(said => {
    const found = linesToReview(caller).find(({ line }) => line.id === said.tradeOrderLine.id) ?? refuse('订单商品不存在')
    const review = own.find(({ line }) => line === found.line)
    if (said.topId === -1 ? review : review?.id !== said.topId) refuse('该商品已评价')
    return { said, found, review }
  })
  for (const { said, found, review } of known) {
    const { context, images, rate } = said
    const comment = { by: 'BUYER' as const, context, images, createdAt: Date.now() }
    if (review) review.replies.push({ ...comment, id: caller.world.newId(), ownerId: review.ownerId })
    else reviews.add(caller, { ...comment, ...found, rate, replies: [] })
  }
  return true
})
