import { defaultAddress } from './addresses'
import { id, paged, text } from './arguments'
import { addContract } from './contracts'
import { companyRecords, controller, func, type Owned, page, refuse } from './mall'
import { createOrder } from './orders/newOrder'
import { orders } from './orders/orderBook'
import { warehouseFor } from './stock'
import { type Item, priceOf, type Sku } from './world/goods'
import { inCents } from './world/money'
import type { World } from './world/world'

// Price negotiations between buyers and shops.

type Status =
  'WAIT_COUNTER_OFFER' | 'WAIT_OFFER' | 'WAIT_FINISH' | 'FINISHED' | 'SUPPLIER_REJECT' | 'PURCHASER_REJECT' | 'INVALID'
type Offer = { id: number; createdAt: number; isBuyers: boolean; by: string; amt: number; qty: number }
type Enquiry = {
  code: string
  status: Status
  item: Item
  sku: Sku
  action: 'TO_CONTRACT' | 'TO_ORDER'
  startedAt: number
  /** Newest first. */
  offers: Offer[]
}

const day = 86400000

/** The initial enquiries: their status, and the number of offers so far. */
const stages: [Status, offers: number][] = [
  ['WAIT_OFFER', 2],
  ['WAIT_COUNTER_OFFER', 1],
  ['WAIT_OFFER', 4],
  ['WAIT_FINISH', 3],
  ['FINISHED', 4],
  ['SUPPLIER_REJECT', 3],
  ['PURCHASER_REJECT', 2],
  ['INVALID', 1],
]
const counts: Record<string, number> = { DEALER: 26, BIG_CONSUMER: 8, BIG_CONSUMER_X: 8, PURCHASER: 8 }

export const enquiries = companyRecords<Enquiry>('询价单', ({ role, nickname, entity }, world) =>
  Array.from({ length: counts[role] ?? 0 }, (_, index) => index).flatMap(index => {
    const item = world.items[(index * 23 + 7) % world.items.length]
    const sku = item?.skus[index % item.skus.length]
    const [status, offers] = stages[index % stages.length] ?? ['INVALID', 0]
    if (!item || !sku) return []
    const startedAt = world.openedAt - (index + 1) * 1.3 * day
    const price = priceOf(sku, role)
    return {
      code: `XJ${entity.entityId}${String(index + 1).padStart(3, '0')}`,
      status,
      item,
      sku,
      action: index % 3 ? 'TO_ORDER' : 'TO_CONTRACT',
      startedAt,
      offers: Array.from({ length: offers }, (_, count) => {
        const isBuyers = count % 2 === 0
        // The buyer starts low, the shop high.
        const share = isBuyers ? 86 + count * 2 : 98 - count * 2
        return {
          id: world.newId(),
          createdAt: Math.round(startedAt + count * 0.2 * day),
          isBuyers,
          by: isBuyers ? nickname : shopOf(world, item).siteName,
          amt: Math.round(price * share) / 100,
          qty: 200 + 50 * (index % 7),
        }
      }).toReversed(),
    }
  }),
)

const shopOf = (world: World, { shopId }: Item) => world.shops.find(shop => shop.id === shopId) ?? refuse('店铺不存在')

const name = 'b2b_campaign_InquiryOfferController'

controller(name, 'pagingInquiryDetailListForPurchaser', paged(), (query, caller) => {
  const changedAt = ({ offers, startedAt }: Enquiry) => offers[0]?.createdAt ?? startedAt
  const rows = enquiries.own(caller).toSorted((a, b) => changedAt(b) - changedAt(a))
  const { data, total } = page(rows, query)
  return { data: data.map(enquiry => recordOf(enquiry, caller.world)), total }
})

controller(name, 'findOneInquiryDetail', paged({ id }), (asked, caller) => {
  const enquiry = enquiries.find(caller, asked.id)
  const { entityId, entityName } = caller.user.entity
  const { code, action, startedAt } = enquiry
  const formatDay = (moment: number) => new Date(moment).toISOString().slice(0, 10)
  return {
    ...recordOf(enquiry, caller.world),
    purchaser: { id: entityId, entityName, entityCode: `KH${entityId}` },
    inquiryRule: {
      id: enquiry.id + 1,
      code: `GZ${code.slice(2)}`,
      action,
      effectTypeDict: 'FIXED',
      effectStartAt: formatDay(startedAt - 5 * day),
      effectEndAt: formatDay(startedAt + 60 * day),
    },
  }
})

function recordOf({ id: key, code, status, item, sku, startedAt, offers }: Owned<Enquiry>, world: World) {
  const shop = shopOf(world, item)
  const price = priceOf(sku, 'DEALER')
  return {
    id: key,
    inquiryDetailCode: code,
    inquiryOrderCode: `${code}D`,
    inquiryDetailStatus: status,
    item: { id: item.id, itemName: item.name },
    sku: {
      id: sku.id,
      name: item.name,
      skuCode: `SKU${sku.id}`,
      attributes: sku.attributes,
      marketingUnit: item.saleUnit,
      salePrc: { value: price },
      excludeTaxSalePrc: { value: Math.round((price / 1.13) * 100) / 100 },
    },
    shop: { id: shop.id, siteName: shop.siteName, siteCode: `DP${shop.id}` },
    newestOfferAmt: offers[0]?.amt,
    newestOfferQty: offers[0]?.qty,
    createdAt: startedAt,
    inquiryOfferList: offers.map(offer => ({
      id: offer.id,
      createdAt: offer.createdAt,
      offerMan: { username: offer.by },
      offerAmt: offer.amt,
      offerQty: offer.qty,
      inquiryType: offer.isBuyers ? '采购商报盘' : '供应商还盘',
    })),
  }
}

func('b2b_campaign_QueryNewestInquiryOfferFunc', { inquiryDetailId: id, skuId: id.optional() }, (asked, caller) => {
  const [newest] = enquiries.find(caller, asked.inquiryDetailId).offers
  return newest ? { amt: newest.amt, qty: newest.qty } : {}
})

const other = id.optional()
const counterOffer = {
  ...{ inquiryDetailId: id, qty: text, amt: text },
  ...{ shopId: other, inquiryRuleId: other, skuId: other, itemId: other, supplierId: other },
}

func('b2b_campaign_InquiryPurchaserOfferFunc', counterOffer, ({ inquiryDetailId, amt, qty }, caller) => {
  const enquiry = enquiries.find(caller, inquiryDetailId)
  if (!isOpen(enquiry)) refuse('该询价单已不能报盘')
  addOffer(caller.world, enquiry, true, caller.user.nickname, amt, qty)
  enquiry.status = 'WAIT_COUNTER_OFFER'
  return null
})

func('b2b_campaign_InquiryPurchaserAcceptFunc', { inquiryDetailId: id }, ({ inquiryDetailId }, caller) => {
  const enquiry = enquiries.find(caller, inquiryDetailId)
  if (enquiry.status !== 'WAIT_OFFER') refuse('该询价单没有待接受的报价')
  enquiry.status = 'WAIT_FINISH'
  return null
})

const isOpen = ({ status }: Enquiry) => status === 'WAIT_OFFER' || status === 'WAIT_COUNTER_OFFER'

function addOffer(world: World, { offers }: Enquiry, isBuyers: boolean, by: string, amt = '', qty = '') {
  if (!(Number(amt) > 0) || !(Number(qty) > 0)) refuse('请输入正确的数量和价格')
  offers.unshift({ id: world.newId(), createdAt: Date.now(), isBuyers, by, amt: Number(amt), qty: Number(qty) })
}

// The shop

export const findEnquiry = (world: World, code: string) => enquiries.all(world).find(enquiry => enquiry.code === code)

const answers: Record<string, Status> = {
  offer: 'WAIT_OFFER',
  agree: 'WAIT_FINISH',
  refuse: 'SUPPLIER_REJECT',
  finish: 'FINISHED',
}

export function answerEnquiry(world: World, enquiry: Owned<Enquiry>, action: string, amt?: string, qty?: string) {
  const status = answers[action] ?? refuse(`未知操作：${action}，可用操作：${Object.keys(answers).join('、')}`)
  if (action === 'finish' ? enquiry.status !== 'WAIT_FINISH' : !isOpen(enquiry)) refuse('该询价单已不能这样处理')
  if (action === 'offer') addOffer(world, enquiry, false, shopOf(world, enquiry.item).siteName, amt, qty)
  if (action === 'finish') createAgreement(world, enquiry)
  enquiry.status = status
  return status
}

/** An agreement becomes a contract, or an order that awaits payment. */
function createAgreement(world: World, { ownerId, item, sku, action, offers: [agreed] }: Owned<Enquiry>) {
  const buyer = world.accounts.find(({ entity }) => entity.entityId === ownerId)
  if (!buyer || !agreed) return
  const quantity = agreed.qty
  const cents = inCents(agreed.amt)
  if (action === 'TO_CONTRACT') return addContract(buyer, world, { item, sku, quantity, cents })
  const address = defaultAddress(world, buyer)
  const storeHouseId = Number(warehouseFor({ item, sku, quantity }, address?.districtList[0]?.id).storeHouseId)
  const line = { item, sku, quantity, storeHouseId, agreed: { cents, factor: 1, unit: item.saleUnit } }
  const facts = { shopId: item.shopId, createdFrom: 'BACKEND_ORDER', deliveryWay: 'PS_BIG_CAR', buyerRemark: '' } as const
  orders.add({ world, user: buyer }, createOrder({ ...facts, address, lines: [line] }, world, buyer))
  world.moveStock(sku, storeHouseId, -quantity)
}
