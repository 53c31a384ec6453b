import { findAddress } from './addresses'
import { fullestWarehouse, ownLines, removeLines, skuRecord, storeRecord } from './cart'
import { cardsForOrder } from './giftCards'
import { defaultTitle, findTitle, titleRecord } from './invoices'
import { findSku } from './item'
import { type Caller, flow, func, records, refuse } from './mall'
import { changeStock, createOrder, type OrderDraft, orders, priceOrder } from './orderBook'
import type { Order } from './orderRecord'
import type { PromotionChoice } from './pricing'
import type { DeliveryWay } from './world/goods'
import { amount } from './world/money'
import type { Account, World } from './world/world'

type Request = {
  shopId?: number
  tradeType?: string
  orderCreatedFrom?: Order['createdFrom']
  receiveAddressId?: number
  deliveryWayDict?: DeliveryWay
  tradeOrderLineList?: {
    outLineId?: number
    skuId?: number
    shopSkuId?: number
    skuQty: number
    deliverStorehouseId?: number
    skuPromotionCampaignTO?: PromotionChoice | null
  }[]
  repurchaseOrderCode?: string | null
  isUseRebate?: boolean | 0 | 1
  /** Gift cards ticked for the order. */
  benefitParams?: { benefitId?: number; benefitType?: string }[]
}

/** The confirmation that each buyer has before him; ordering uses it up. */
const confirmations = records(() => new Map<number, 'OPEN' | 'USED'>())

/** What the order would cost. */
func('domain_trade2b_RenderTradeOrderFunc', (request: Request, caller) => {
  const { world, user } = caller
  confirmations(world).set(user.id, 'OPEN')
  const draft = draftOf(request, caller)
  const shop = world.shops.find(({ id }) => id === draft.shopId)
  const order = priceOrder(draft, world, user)
  const title = defaultTitle(world, user)
  const { openCents, benefitInfo } = cardsForOrder(caller, order.needPayCents, request.benefitParams)
  return {
    shop: shop && { id: shop.id, siteName: shop.siteName },
    tradeType: tradeTypeOf(user, request.tradeType),
    deliveryWayDict: draft.deliveryWay,
    receiveAddress: draft.address,
    skuAmt: amount(order.skuCents),
    discountAmt: amount(order.discountCents),
    useRebateAmt: amount(order.rebateCents),
    needPayAmt: amount(openCents),
    benefitInfo,
    invoiceInfo: title && titleRecord(title),
    visibleTO: { addressInfoIsVisible: draft.deliveryWay !== 'SELF' },
    isPreSale: false,
    tradeOrderLineList: order.lines.map((line, index) => {
      const { item, sku, quantity, unitCents, originCents, payCents, promotions, choice } = line
      const { promotionAmountList, promotionGiftList } = promotions
      return {
        id: request.tradeOrderLineList?.[index]?.outLineId,
        sku: { id: sku.skuId },
        shopSku: { id: sku.shopSkuId },
        skuJson: {
          ...skuRecord(item, sku),
          item: { id: item.id, mainImage: item.mainImage, businessTypeDict: 'NORMAL' },
        },
        baseTradeOrderLinePrice: {
          skuAmt: amount(originCents),
          discountPrc: amount(Math.round(payCents / quantity)),
          needPayAmt: amount(payCents),
        },
        skuSalePrice: amount(unitCents),
        salePrcQty: quantity,
        tradeQty: quantity,
        isPaidMemberPrice: false,
        deliverStorehouse: storehouseOf(line.storeHouseId),
        // Only what the buyer chose may come back as a choice.
        skuPromotionCampaignTO: choice ?? { promotionAmountList, promotionGiftList },
      }
    }),
  }
})

type Submission = Request & { needInvoice?: boolean; invoiceInfo?: { id?: number }; buyerRemark?: string }

func('domain_trade2b_CreateTradeOrderWebFunc', (request: Submission, caller) => {
  const { world, user } = caller
  if (confirmations(world).get(user.id) === 'USED') refuse('订单已提交，请勿重复提交', 'trade.order.repeated')
  const draft = draftOf(request, caller)
  if (!draft.lines.length) refuse('请选择要下单的商品')
  const isFromCart = request.orderCreatedFrom === 'CART' && !request.repurchaseOrderCode
  const inCart = ownLines(caller).map(({ id }) => id)
  if (isFromCart && request.tradeOrderLineList?.some(({ outLineId }) => !inCart.includes(Number(outLineId)))) {
    refuse('部分商品已不在购物车中，请返回购物车重新结算')
  }
  if (!draft.address && draft.deliveryWay !== 'SELF') refuse('请填写收货地址信息')
  for (const { item, sku, quantity } of draft.lines) {
    if (quantity < item.minSaleQty) refuse(`${item.name}${item.minSaleQty}${item.saleUnit.unitName}起购`)
    if (item.shopId !== draft.shopId) refuse('下单的产品不在同一店铺，请分开下单')
    if (item.isFrozen || !sku.enabled) refuse(`${item.name}已下架，请重新选择`)
  }
  const order = createOrder(
    {
      ...draft,
      buyerRemark: request.buyerRemark ?? '',
      invoice: request.needInvoice ? findTitle(caller, request.invoiceInfo?.id) : undefined,
    },
    world,
    user,
  )
  checkStock(order)
  changeStock(order.lines, -1)
  const rebate = rebateOf(world, user)
  if (rebate && order.rebateCents) {
    rebate.cents -= order.rebateCents
    order.payments.push({ id: world.newId(), kind: 'REBATE', cents: order.rebateCents })
  }
  orders(world).push(order)
  confirmations(world).set(user.id, 'USED')
  if (isFromCart) {
    removeLines(
      caller,
      (request.tradeOrderLineList ?? []).map(({ outLineId }) => Number(outLineId)),
    )
  }
  return { id: order.id, tradeOrderCode: order.code, buyer: { id: order.entityId }, needPayAmt: amount(order.needPayCents) }
})

/** Order confirmation corrects only the last part of an address. */
flow('b2b_partner_DealerShippingAddressEditFlow', ({ id, detailAddress }: { id: number; detailAddress: string }, caller) => {
  const address = findAddress(caller, id)
  if (!detailAddress?.trim()) refuse('请填写详细地址')
  address.detailAddress = detailAddress
  return true
})

function draftOf(request: Request, caller: Caller): OrderDraft {
  const { world, user } = caller
  const address = request.receiveAddressId ? findAddress(caller, request.receiveAddressId) : undefined
  const lines = (request.tradeOrderLineList ?? []).map(line => {
    const found = findSku(world, line.shopSkuId ?? line.skuId) ?? refuse('商品不存在或已下架')
    const quantity = Number(line.skuQty)
    if (!Number.isInteger(quantity) || quantity <= 0) refuse('请输入正确的数量')
    const choice = line.skuPromotionCampaignTO ?? undefined
    const isChosen = choice?.changePromotionAmountList?.length || choice?.changeGiftList?.length
    return {
      ...found,
      quantity,
      storeHouseId: Number(line.deliverStorehouseId ?? fullestWarehouse(found.sku, address?.districtList[0]?.id)),
      choice: isChosen ? choice : undefined,
    }
  })
  return {
    shopId: Number(request.shopId ?? lines[0]?.item.shopId),
    createdFrom: request.orderCreatedFrom ?? 'CART',
    deliveryWay: request.deliveryWayDict ?? 'PS',
    address,
    buyerRemark: '',
    lines,
    rebateLimitCents: request.isUseRebate ? rebateOf(world, user)?.cents : 0,
  }
}

/** The gifts need room in the warehouse as well. */
function checkStock({ lines }: Order) {
  for (const { item, sku, storeHouseId } of lines) {
    const same = lines.filter(line => line.sku === sku && line.storeHouseId === storeHouseId)
    const available = sku.stock[storeHouseId] ?? 0
    if (same.reduce((total, { quantity }) => total + quantity, 0) <= available) continue
    refuse(`${item.name}库存不足，当前仅剩${available}${item.saleUnit.unitName}`, 'trade.order.stock')
  }
}

const rebateOf = (world: World, { entity }: Account) =>
  world.funds.find(({ kind, entityId }) => kind === 'REBATE' && entityId === entity.entityId)

/** The big customers of the second kind buy by volume. */
export const tradeTypeOf = ({ role }: Pick<Account, 'role'>, asked = 'DISTRIBUTOR_SALE_MERCHANT') =>
  role === 'BIG_CONSUMER_X' && asked === 'DISTRIBUTOR_SALE_MERCHANT' ? 'VOL_SALE_MERCHANT' : asked

export function storehouseOf(id: number) {
  const { address } = storeRecord(id)
  const names = address.districtList.slice(1).map(({ districtName }) => districtName)
  return { id, fullAddress: [...names, address.detailAddress].join('') }
}
