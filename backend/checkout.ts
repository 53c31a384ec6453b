import type { PreOrderData } from '@/pages/checkout/service'
import { addresses } from './addresses'
import { type ArgumentOf, flag, id, list, looseRecord, number, oneOf, record, text } from './arguments'
import { cartLines, chosenGifts, deliveryWay } from './cart'
import { termsOf } from './contracts'
import { couponChoice, couponsForOrder, setUsed, type UsedCoupon } from './coupons'
import { checkApply } from './customItems'
import { benefits, cardsForOrder, recordCardUses } from './giftCards'
import { businessTypeOf, pricingFactorOf, skuRecord, storehouseOf, unitsOf } from './goodsRecords'
import { groupFor } from './groupBook'
import { defaultTitle, titleRecord, titles } from './invoices'
import { findSku } from './item'
import { type Caller, type FieldsReadOf, flow, func, records, refuse } from './mall'
import { createOrder, depositOf, type OrderDraft, priceOrder } from './orders/newOrder'
import { orders } from './orders/orderBook'
import type { OrderFields } from './orders/orderRecord'
import { promotionChoice } from './pricing'
import { availableOf, canChooseWarehouse, warehouseFor } from './stock'
import { amount, sum } from './world/money'
import type { Account, World } from './world/world'

const line = record({
  outLineId: id,
  skuId: id,
  shopSkuId: id,
  skuPrice: number.optional(),
  skuQty: number,
  tradeOrderLineBusinessType: oneOf('NORMAL'),
  deliverStorehouseId: id.optional(),
  skuPromotionCampaignTO: promotionChoice.nullish(),
})

const order = {
  shopId: id.optional(),
  tradeType: text,
  tradeSource: oneOf('APP', 'APPLET'),
  orderCreatedFrom: oneOf('CART', 'ITEM_DETAIL', 'CONTRACT'),
  receiveAddressId: id.optional(),
  deliveryWayDict: deliveryWay,
  isAdvance: flag.or(oneOf(0)),
  tradeOrderLineList: list(line),
  invoiceType: text,
  mainOrderCode: text.nullable(),
  repurchaseOrderCode: text.nullable(),
  tradeContractId: id.optional(),
  customItemApplyOrderId: id.optional(),
  ...couponChoice,
  benefitParams: benefits.optional(),
}
type Request = ArgumentOf<typeof order> & { isUseRebate: boolean | 0 | 1 }

/**
 * The order confirmations of each buyer, possibly in several windows: the selected coupons and cards, and the coupons
 * included in the price. Placing the order closes the confirmation.
 */
const confirmations = records(() => new Map<string, { named: string; coupons: UsedCoupon[]; isUsed?: boolean }>())
const confirmationOf = ({ tradeOrderLineList }: Request, { user }: Caller) =>
  [user.id, ...tradeOrderLineList.map(({ outLineId, shopSkuId }) => `${outLineId}-${shopSkuId}`)].join()
const namedIn = ({ noUsePlatformCoupon, chosenPlatformCoupon, chosenShopCouponList, benefitParams }: Request) =>
  JSON.stringify([noUsePlatformCoupon, chosenPlatformCoupon, chosenShopCouponList, benefitParams])

/** Pricing request */
const shown = {
  ...order,
  isUseRebate: oneOf(0, 1),
  extraParam: record({ currentPromotionType: oneOf('card', 'coupon') }).optional(),
}

func('domain_trade2b_RenderTradeOrderFunc', shown, (request, caller) => {
  const { world, user } = caller
  const { draft, coupons, benefitInfo } = offerFor(request, caller)
  confirmations(world).set(confirmationOf(request, caller), { named: namedIn(request), coupons: draft.coupons ?? [] })
  const shop = world.shops.find(({ id }) => id === draft.shopId)
  const priced = priceOrder(draft, world, user)
  const title = defaultTitle(world, user)
  const sectionOf = (group: string, { used, ...lists }: (typeof coupons)['shop']) => ({
    ...lists,
    discountValue: couponAmount(priced, group).value,
  })
  return {
    shop: shop && { id: shop.id, siteName: shop.siteName },
    tradeType: tradeTypeOf(user, request.tradeType),
    deliveryWayDict: draft.deliveryWay,
    receiveAddress: draft.address,
    skuAmt: amount(priced.skuCents),
    discountAmt: amount(priced.discountCents),
    useRebateAmt: amount(priced.rebateCents),
    cardAmt: cardAmount(priced),
    needPayAmt: amount(depositOf(priced) || priced.needPayCents),
    shopCouponInfo: sectionOf('SHOP', coupons.shop),
    platformCouponInfo: sectionOf('PLATFORM', coupons.platform),
    benefitInfo,
    invoiceInfo: title && titleRecord(title),
    visibleTO: {
      addressInfoIsVisible: draft.deliveryWay !== 'SELF',
      couponInfoIsVisible: request.orderCreatedFrom !== 'CONTRACT',
    },
    isPreSale: !!depositOf(priced),
    ...(depositOf(priced) && {
      preSale: { preSellMethod: 'deposit', stage: 1 },
      // Presales require the buyer's consent to their rules.
      orderList: [{ activityOrderList: [{ orderLineGroups: [{ orderLineList: [{ campaignSubType: 'PRESELL' }] }] }] }],
    }),
    tradeOrderLineList: priced.lines.map((wanted, index) => {
      const { item, sku, quantity, unitCents, originCents, payCents, promotions, chosen } = wanted
      const { promotionAmountList, promotionGiftList } = promotions
      const { factor, unit } = wanted.agreed ?? { factor: pricingFactorOf(item), unit: unitsOf(item).salePrcUnit }
      return {
        id: request.tradeOrderLineList[index]?.outLineId,
        skuJson: {
          ...skuRecord(item, sku),
          salePrcUnit: unit,
          item: { id: item.id, mainImage: item.mainImage, businessTypeDict: businessTypeOf(item) },
        },
        baseTradeOrderLinePrice: {
          skuAmt: amount(originCents),
          discountPrc: amount(Math.round(payCents / quantity / factor)),
          needPayAmt: amount(payCents),
        },
        skuSalePrice: amount(Math.round(unitCents / factor)),
        salePrcQty: Math.round(quantity * factor * 1e6) / 1e6,
        tradeQty: quantity,
        isPaidMemberPrice: false,
        deliverStorehouse: storehouseOf(wanted.storeHouseId),
        // Only promotions that the buyer has chosen may be sent back as a choice.
        skuPromotionCampaignTO: chosen ?? {
          promotionAmountList,
          promotionGiftList: [...promotionGiftList, ...wanted.chosenGifts.map(chosenGift)],
        },
      }
    }),
  } satisfies FieldsReadOf<Omit<PreOrderData, 'preSale' | 'orderList'>>
})

const chosenGift = ({ item, sku }: Pick<OrderDraft['lines'][number], 'item' | 'sku'>) => ({
  promotionCampaignId: 5003,
  promotionCampaignTag: '赠品：满额任选',
  giveSkuBO: { id: sku.skuId, image: item.mainImage, name: item.name, attributes: sku.attributes },
  giveSkuCount: 1,
})

const submission = {
  ...order,
  isUseRebate: flag,
  needInvoice: flag,
  /** A complete title, or an empty record. */
  invoiceInfo: looseRecord({ id: id.optional() }),
  buyerRemark: text,
}

func('domain_trade2b_CreateTradeOrderWebFunc', submission, (request, caller) => {
  const { world, user } = caller
  const confirmed = confirmations(world).get(confirmationOf(request, caller))
  if (confirmed?.isUsed) refuse('订单已提交，请勿重复提交', 'trade.order.repeated')
  const { tradeContractId: salesContractId, customItemApplyOrderId: customApplyId } = request
  if (customApplyId) checkApply(caller, customApplyId)
  const { draft } = offerFor(request, caller)
  if (confirmed && confirmed.named !== namedIn(request)) refuse('优惠信息有变动，请重新确认订单')
  if (confirmed?.coupons.some(({ claimId }) => !draft.coupons?.some(used => used.claimId === claimId))) {
    refuse('所选优惠券已不可用，请重新选择')
  }
  if (!draft.lines.length) refuse('请选择要下单的商品')
  const inCart = cartLines.own(caller).map(({ id: known }) => known)
  const outLineIds = request.tradeOrderLineList.map(({ outLineId }) => outLineId)
  if (isFromCart(request) && outLineIds.some(outLineId => !inCart.includes(outLineId))) {
    refuse('部分商品已不在购物车中，请返回购物车重新结算')
  }
  if (!draft.address && draft.deliveryWay !== 'SELF') refuse('请填写收货地址信息')
  for (const { item, sku, quantity } of draft.lines) {
    if (quantity < item.minSaleQty) refuse(`${item.name}${item.minSaleQty}${item.saleUnit.unitName}起购`)
    if (item.shopId !== draft.shopId) refuse('下单的产品不在同一店铺，请分开下单')
    if (item.isFrozen || !sku.enabled) refuse(`${item.name}已下架，请重新选择`)
    if (draft.lines.length > 1 && (item.isAdvance || item.depositPercent)) refuse(`${item.name}请单独下单`)
  }
  const invoice = request.needInvoice ? titles.find(caller, request.invoiceInfo.id) : undefined
  const fields = createOrder({ ...draft, buyerRemark: request.buyerRemark, invoice }, world, user)
  fields.lines = limitToStock(fields)
  for (const { sku, storeHouseId, quantity } of fields.lines) world.moveStock(sku, storeHouseId, -quantity)
  const items = fields.lines.map(({ item }) => item.id)
  const groupId = fields.createdFrom === 'ITEM_DETAIL' ? groupFor(world, items) : undefined
  const created = orders.add(caller, { ...fields, groupId, salesContractId, customApplyId })
  setUsed(world, created.coupons, true)
  recordCardUses(world, created.code, created.cards, 1)
  const rebate = rebateOf(world, user)
  if (rebate && created.rebateCents) {
    rebate.cents -= created.rebateCents
    created.payments.push({ id: world.newId(), kind: 'REBATE', cents: created.rebateCents, at: created.createdAt })
  }
  if (confirmed) confirmed.isUsed = true
  if (isFromCart(request)) {
    cartLines.remove(caller, ...outLineIds)
    chosenGifts(world).delete(user.id)
  }
  const { code, ownerId, needPayCents } = created
  return { id: created.id, tradeOrderCode: code, buyer: { id: ownerId }, needPayAmt: amount(needPayCents) }
})

/** Order confirmation can only edit the last part of an address. */
flow('b2b_partner_DealerShippingAddressEditFlow', { id, detailAddress: text.min(1) }, ({ detailAddress, ...address }, caller) => {
  addresses.find(caller, address.id).detailAddress = detailAddress
  return true
})

const isFromCart = (request: Request) => request.orderCreatedFrom === 'CART' && !request.repurchaseOrderCode

/** Applies coupons and gift cards to the requested order. */
function offerFor(request: Request, caller: Caller) {
  const { world, user } = caller
  const draft = draftOf(request, caller)
  const coupons = couponsForOrder(caller, priceOrder({ ...draft, rebateLimitCents: 0 }, world, user).lines, request)
  draft.coupons = request.orderCreatedFrom === 'CONTRACT' ? [] : [...coupons.shop.used, ...coupons.platform.used]
  const { used, benefitInfo } = cardsForOrder(caller, priceOrder(draft, world, user).needPayCents, request.benefitParams)
  draft.cards = used
  return { draft, coupons, benefitInfo }
}

function draftOf(request: Request, caller: Caller): OrderDraft {
  const { world, user } = caller
  const address = request.receiveAddressId ? addresses.find(caller, request.receiveAddressId) : undefined
  const lines = request.tradeOrderLineList.map(wanted => {
    const found = findSku(world, wanted.shopSkuId) ?? refuse('商品不存在或已下架')
    const terms = request.tradeContractId ? termsOf(caller, request.tradeContractId, wanted) : undefined
    const quantity = terms?.quantity ?? wanted.skuQty
    if (!Number.isInteger(quantity) || quantity <= 0) refuse('请输入正确的数量')
    const chosen = canChooseWarehouse(user) ? wanted.deliverStorehouseId : undefined
    return {
      ...found,
      quantity,
      storeHouseId: Number(chosen ?? warehouseFor({ ...found, quantity }, address?.districtList[0]?.id).storeHouseId),
      choice: wanted.skuPromotionCampaignTO ?? undefined,
      agreed: terms,
    }
  })
  return {
    shopId: request.shopId ?? lines[0]?.item.shopId ?? 0,
    createdFrom: request.orderCreatedFrom,
    deliveryWay: request.deliveryWayDict,
    address,
    buyerRemark: '',
    lines,
    giftIds: isFromCart(request) ? chosenGifts(world).get(user.id) : undefined,
    rebateLimitCents: request.isUseRebate ? rebateOf(world, user)?.cents : 0,
  }
}

/** All purchased goods must be in stock. Gifts are limited to the available quantity. */
function limitToStock({ lines }: OrderFields) {
  const bought = lines.filter(({ kind }) => kind === 'NORMAL')
  return lines.flatMap(line => {
    const { item, sku, storeHouseId, kind, quantity } = line
    if (item.isOverSold) return line
    const available = availableOf(item, sku, storeHouseId)
    const left =
      available -
      sum(
        bought.filter(other => other.sku === sku && other.storeHouseId === storeHouseId),
        other => other.quantity,
      )
    if (left < 0) refuse(`${item.name}库存不足，当前仅剩${available}${item.saleUnit.unitName}`, 'trade.order.stock')
    if (kind === 'NORMAL') return line
    return left > 0 ? { ...line, quantity: Math.min(quantity, left) } : []
  })
}

type Priced = Pick<OrderFields, 'coupons' | 'cards'>
/** Discount from coupons of a shop or of the whole mall. */
export const couponAmount = ({ coupons }: Priced, group: string) =>
  amount(
    sum(
      coupons.filter(({ coupon }) => coupon.group === group),
      ({ cents }) => cents,
    ),
  )
export const cardAmount = ({ cards }: Priced) => amount(sum(cards, ({ cents }) => cents))

const rebateOf = (world: World, { entity }: Account) =>
  world.funds.find(({ kind, entityId }) => kind === 'REBATE' && entityId === entity.entityId)

/** Big customers of the second kind buy by volume. */
export const tradeTypeOf = ({ role }: Pick<Account, 'role'>, asked = 'DISTRIBUTOR_SALE_MERCHANT') =>
  role === 'BIG_CONSUMER_X' && asked === 'DISTRIBUTOR_SALE_MERCHANT' ? 'VOL_SALE_MERCHANT' : asked
