import { formatDate } from '../../src/vocabulary/dates'
import type { UsedCoupon } from '../coupons'
import type { CardUse } from '../giftCards'
import { priceTogether, takeCouponsOff, type Wanted } from '../pricing'
import { shareOut, sum } from '../world/money'
import type { Account, World } from '../world/world'
import type { OrderFields } from './orderRecord'

export type OrderDraft = Pick<OrderFields, 'shopId' | 'createdFrom' | 'deliveryWay' | 'address' | 'buyerRemark' | 'invoice'> & {
  lines: (Omit<Wanted, 'deliveryType' | 'provinceId'> & { storeHouseId: number })[]
  coupons?: UsedCoupon[]
  /** The gifts that the buyer has chosen. */
  giftIds?: number[]
  rebateLimitCents?: number
  cards?: CardUse[]
}

/** What an order costs: the confirmation page shows it and the order keeps it. */
export function priceOrder(draft: OrderDraft, world: World, buyer: Account) {
  const { lines, deliveryWay, address, rebateLimitCents = 0, cards = [] } = draft
  const provinceId = address?.districtList[0]?.id
  const priced = priceTogether(
    lines.map(line => ({ ...line, deliveryType: deliveryWay, provinceId })),
    world,
    buyer,
    draft.giftIds,
  )
  const coupons = takeCouponsOff(draft.coupons ?? [], priced.lines)
  const goodsCents = sum(priced.lines, ({ payCents }) => payCents)
  // Rebate pays for a tenth of an order at most.
  const rebateCents = Math.min(rebateLimitCents, Math.floor(goodsCents / 10))
  const shares = shareOut(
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

/** What is to be paid at once in a pre-sale. */
export const depositOf = ({ lines, needPayCents }: Pick<Priced, 'lines' | 'needPayCents'>) =>
  Math.round((needPayCents * (lines[0]?.item.depositPercent ?? 0)) / 100)

/** Begins with the day, as buyers are shown it. */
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
