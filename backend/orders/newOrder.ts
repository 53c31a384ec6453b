import { formatDate } from '../../src/vocabulary/dates'
import type { UsedCoupon } from '../coupons'
import type { CardUse } from '../giftCards'
import { applyCoupons, priceTogether, type RequestedLine } from '../pricing'
import { distribute, sum } from '../world/money'
import type { Account, World } from '../world/world'
import type { OrderFields } from './orderRecord'

export type OrderDraft = Pick<OrderFields, 'shopId' | 'createdFrom' | 'deliveryWay' | 'address' | 'buyerRemark' | 'invoice'> & {
  lines: (Omit<RequestedLine, 'deliveryType' | 'provinceId'> & { storeHouseId: number })[]
  coupons?: UsedCoupon[]
  /** Gifts chosen by the buyer. */
  giftIds?: number[]
  rebateLimitCents?: number
  cards?: CardUse[]
}

/** Prices an order. Used by order confirmation and when the order is placed. */
export function priceOrder(draft: OrderDraft, world: World, buyer: Account) {
  const { lines, deliveryWay, address, rebateLimitCents = 0, cards = [] } = draft
  const provinceId = address?.districtList[0]?.id
  const priced = priceTogether(
    lines.map(line => ({ ...line, deliveryType: deliveryWay, provinceId })),
    world,
    buyer,
    draft.giftIds,
  )
  const coupons = applyCoupons(draft.coupons ?? [], priced.lines)
  const goodsCents = sum(priced.lines, ({ payCents }) => payCents)
  // Rebate pays for up to a tenth of an order.
  const rebateCents = Math.min(rebateLimitCents, Math.floor(goodsCents / 10))
  const shares = distribute(
    rebateCents,
    priced.lines.map(({ payCents }) => payCents),
  )
  return {
    lines: priced.lines.map((line, index) => {
      const share = shares[index] ?? 0
      return { ...line, payCents: line.payCents - share, rebateCents: share }
    }),
    skuCents: priced.originCents,
    discountCents: priced.discountCents,
    coupons,
    rebateCents,
    cards,
    needPayCents: goodsCents - rebateCents - sum(cards, ({ cents }) => cents),
  }
}

type Priced = ReturnType<typeof priceOrder>

/** The deposit of a presale. */
export const depositOf = ({ lines, needPayCents }: Pick<Priced, 'lines' | 'needPayCents'>) =>
  Math.round((needPayCents * (lines[0]?.item.depositPercent ?? 0)) / 100)

/** Contains the date in the buyers' time zone. */
export const newOrderCode = (world: World, at: number) => `DD${formatDate(at, '', 'yyyyMMdd').slice(2)}${world.newId()}`

export function createOrder(draft: OrderDraft, world: World, buyer: Account): OrderFields {
  const createdAt = world.now()
  const code = newOrderCode(world, createdAt)
  const { lines, ...amounts } = priceOrder(draft, world, buyer)
  const depositCents = depositOf({ lines, ...amounts })
  const { shopId, createdFrom, deliveryWay, address, buyerRemark, invoice } = draft
  return {
    code,
    status: 'CREATED',
    entityId: buyer.entity.entityId,
    accountId: buyer.id,
    role: buyer.role,
    shopId,
    createdFrom,
    deliveryWay,
    address: address && { ...address },
    buyerRemark,
    invoice: invoice && { ...invoice },
    ...amounts,
    ...(depositCents && { depositCents, needPayCents: depositCents, balanceCents: amounts.needPayCents - depositCents }),
    lines: lines
      .flatMap(({ gifts, chosenGifts, promotions, ...line }) => {
        const { promotionAmountList, promotionGiftList } = promotions
        const gift = { ...line, kind: 'GIFT' as const, originCents: 0, payCents: 0, rebateCents: 0, promotions: undefined }
        return [
          { ...line, kind: 'NORMAL' as const, promotions: { promotionAmountList, promotionGiftList } },
          ...(gifts ? [{ ...gift, quantity: gifts }] : []),
          ...chosenGifts.map(goods => ({ ...gift, ...goods, quantity: 1 })),
        ]
      })
      .map(
        (
          { kind, item, sku, quantity, storeHouseId, unitCents, originCents, payCents, rebateCents, promotions: applied },
          index,
        ) => ({
          id: world.newId(),
          code: `${code}-${index + 1}`,
          kind,
          item,
          sku,
          quantity,
          storeHouseId,
          unitCents,
          originCents,
          payCents,
          rebateCents,
          promotions: applied,
          cancelled: 0,
          returned: 0,
        }),
      ),
    payments: [],
    shipments: [],
    evaluation: '',
    createdAt,
    updatedAt: createdAt,
    steps: {},
    reverseOrders: [],
  }
}
