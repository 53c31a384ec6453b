import { addresses, defaultAddress, districts, provinceOf } from './addresses'
import { type ArgumentOf, flag, id, list, looseRecord, none, number, oneOf, record, reference, text } from './arguments'
import { type KeptLine, type LineFields, renderCart } from './cartRecord'
import { storeRecord } from './goodsRecords'
import { findSku } from './item'
import { type Caller, flow, func, personalRecords, post, records, refuse } from './mall'
import { promotionChoice } from './pricing'
import { inWholeSteps, warehouseFor } from './stock'
import { defaultDeliveryWay, type Item, type Sku, saleStockOf } from './world/goods'
import { amount, inCents } from './world/money'
import { warehouses, warehousesFor } from './world/shops'
import type { Account, World } from './world/world'

export const cartLines = personalRecords('购物车商品', createCart)

flow('domain_trade2b_QueryCartLineCountFlow', none, (_, { world, visitor }) => ({ value: cartLines.of(world, visitor).length }))

// Adding goods

const money = record({ value: number.optional() })
const unit = looseRecord({})
export const deliveryWay = oneOf('PS', 'PS_BIG_CAR', 'PS_SMALL_CAR', 'SELF')

/** From the item page. */
const newLine = record({
  shop: reference,
  shopSku: reference,
  skuQty: number,
  snapshotPrc: money,
  deliveryTypeDict: deliveryWay.optional(),
  address: looseRecord({ id: id.optional() }).optional(),
  storeHouseId: id.optional(),
  saleUnit: unit,
  salePrcUnit: unit,
  isAdvance: flag.optional(),
})
flow('domain_trade2b_BatchCreateCartLinesFlow', list(newLine), (lines, caller) => lines.map(line => addLine(line, caller)))

/** From the button on a product card. */
const quickLine = record({
  seller: reference,
  sku: reference,
  item: reference,
  shop: reference,
  skuQty: number,
  snapshotPrc: money,
  campaignId: id.optional(),
  deliveryTypeDict: deliveryWay.optional(),
  address: looseRecord({ id: id.optional() }).optional(),
  storeHouseId: id.optional(),
  cartLineTypeDict: oneOf('NORMAL_SALE_CBE', 'NORMAL_SALE_O2O', 'NORMAL_SALE_B2B'),
})
flow('b2b_trade_BatchCreateCartLinesFlow', list(quickLine), (lines, caller) =>
  lines.map(line => addLine({ ...line, shopSku: line.sku }, caller)),
)

type NewLine = Pick<ArgumentOf<typeof newLine>, 'shopSku' | 'skuQty' | 'deliveryTypeDict' | 'address' | 'storeHouseId'>

/** Adds to the existing line if SKU, delivery method and address are the same. */
function addLine({ shopSku, skuQty, ...line }: NewLine & { campaignId?: number }, caller: Caller) {
  const { world, user } = caller
  const { item, sku } = findSku(world, shopSku.id) ?? refuse('商品不存在或已下架')
  if (!sku.enabled || item.isFrozen) refuse('该规格暂不可售')
  if (item.isGift) refuse('当前商品为赠品，无法单独购买')
  if (!(skuQty > 0)) refuse('请输入正确的数量')
  const address = line.address?.id ? addresses.find(caller, line.address.id) : defaultAddress(world, user)
  // The client always sends a warehouse, even if the buyer has not chosen one.
  const usual = warehouseFor({ item, sku, quantity: skuQty }, address?.districtList[0]?.id).storeHouseId
  const way = {
    skuId: sku.id,
    deliveryType: line.deliveryTypeDict ?? defaultDeliveryWay(user.role),
    addressId: address?.id,
    storeHouseId: line.storeHouseId === usual ? undefined : line.storeHouseId,
  }
  const known = cartLines
    .own(caller)
    .find(
      other =>
        other.skuId === way.skuId &&
        other.deliveryType === way.deliveryType &&
        other.addressId === way.addressId &&
        other.storeHouseId === way.storeHouseId,
    )
  const quantity = Math.max((known?.quantity ?? 0) + skuQty, item.minSaleQty)
  checkStock({ ...way, item, sku, quantity }, caller)
  if (!known) return { id: cartLines.add(caller, { ...way, quantity, campaignId: line.campaignId, isSelected: true }).id }
  Object.assign(known, { quantity, isSelected: true })
  return { id: known.id }
}

type Wanted = Pick<KeptLine, 'quantity' | 'storeHouseId' | 'addressId'> & { item: Item; sku: Sku }

function checkStock(line: Wanted, { world, visitor }: Caller) {
  const { name, saleUnit, isOverSold } = line.item
  const address = addresses.of(world, visitor).find(({ id: known }) => known === line.addressId)
  const available = inWholeSteps(line.item, warehouseFor(line, address?.districtList[0]?.id).canSaleQty)
  if (line.quantity > available && !isOverSold) refuse(`库存不足，当前仅剩${available}${saleUnit.unitName}`, 'cart.stock', 200)
  if (!(line.quantity > 0)) refuse(`请输入正确的${name}数量`)
}

// Changes. Each one returns the whole cart.

const receiveLocation = record({ districtList: districts })
const businessType = oneOf('B2B', 'O2O')

flow('domain_trade2b_RenderCartFlow', { receiveLocation, shop: reference.optional() }, (query, caller) => {
  provinceOf(caller, query.receiveLocation)
  return renderOwnCart(caller, item => !query.shop || item.shopId === query.shop.id)
})

const campaign = record({ campaignId: id, benefitId: id.optional(), benefitCampaignLinkId: id.optional() })
const campaignLine = record({ selectShopCampaign: campaign.optional(), selectPlatformCampaign: campaign.optional() })

/** Only the goods of a campaign, to show the buyer's progress next to its products. Guests have an empty cart. */
flow(
  'b2b_trade_PartiallyRenderCartFlow',
  { receiveLocation, businessType, cartLineList: list(campaignLine) },
  (query, caller) => {
    provinceOf(caller, query.receiveLocation)
    const { coupons, platform } = caller.world.campaigns
    const [line] = query.cartLineList
    const asked = (line?.selectShopCampaign ?? line?.selectPlatformCampaign)?.campaignId
    const known = [...coupons, ...platform].find(one => one.id === asked) ?? refuse('活动不存在或已结束')
    const { cartGroup, cartSummary } = renderOwnCart(caller, known.covers)
    const hit = cartGroup.hitPlatformCampaignList.find(one => one.benefitCampaignLink.campaign.id === asked)
    return {
      cartGroup: { selectHitCampaign: hit && toSearchFormat(hit, cartSummary, platform) },
      cartSummary: { totalAmt: cartSummary.summaryRealPrice },
    }
  },
)

type Summary = ReturnType<typeof renderOwnCart>['cartSummary']
type Hit = ReturnType<typeof renderOwnCart>['cartGroup']['hitPlatformCampaignList'][number]

/**
 * The search page expects other values than the cart: 85 for 8.5折, the ratio of the reached level instead of the next one, and
 * the missing amount instead of the first threshold.
 */
function toSearchFormat(
  { satisfied, display, benefitCampaignLink }: Hit,
  cart: Summary,
  platform: World['campaigns']['platform'],
) {
  const { levels = [], takesOff } = platform.find(({ id }) => id === benefitCampaignLink.campaign.id) ?? {}
  const reached = 'quantity' in display.details ? Number(display.details.quantity) : 0
  const level = satisfied ? levels.findLast(({ from }) => from <= reached) : levels[0]
  const nextDiscountRatio = takesOff === 'PERCENT' && level ? 100 - level.off : undefined
  const threshold = !satisfied && 'needFee' in display.details && inCents(Number(display.details.needFee))
  const missing = threshold ? { needFee: amount(threshold - inCents(cart.summaryRealPrice.value)).value } : {}
  return { satisfied, display: { ...display, details: { ...display.details, nextDiscountRatio, ...missing } } }
}

/** Requests contain the lines to change, each with its new values. */
const change = <Wish extends { id: number }>(lines: Wish[], caller: Caller, apply: (line: KeptLine, wish: Wish) => void) => {
  for (const { line, wish } of lines.map(wish => ({ wish, line: cartLines.find(caller, wish.id) }))) apply(line, wish)
  return renderOwnCart(caller)
}

const selections = list(record({ id, isSelected: flag, selectShopCampaign: promotionChoice.optional() }))

flow(
  'domain_trade2b_BatchUpdateCartLinesSelectedFlow',
  { receiveLocation, businessType, cartLineList: selections },
  ({ cartLineList }, caller) =>
    change(cartLineList, caller, (line, { isSelected, selectShopCampaign }) => {
      line.isSelected = isSelected
      if (selectShopCampaign) line.choice = selectShopCampaign
    }),
)

const amounts = list(record({ id, skuQty: number.optional(), storeHouseId: id.optional() }))

flow('domain_trade2b_UpdateCartLineQuantityFlow', { receiveLocation, cartLineList: amounts }, ({ cartLineList }, caller) =>
  change(cartLineList, caller, (line, { skuQty, storeHouseId }) => {
    const { item, sku } = findSku(caller.world, line.skuId) ?? refuse('商品不存在或已下架')
    if (storeHouseId) {
      if (!(storeHouseId in sku.stock)) refuse('该仓库暂无此商品，请选择其他仓库')
      line.storeHouseId = storeHouseId
    }
    if (skuQty === undefined) return
    if (skuQty < item.minSaleQty) refuse(`${item.minSaleQty}${item.saleUnit.unitName}起购`)
    checkStock({ ...line, item, sku, quantity: skuQty }, caller)
    line.quantity = skuQty
  }),
)

const variants = list(record({ id, sku: reference }))

flow('domain_trade2b_UpdateCartLineSkuFlow', { receiveLocation, businessType, cartLineList: variants }, (query, caller) =>
  change(query.cartLineList, caller, (line, wish) => {
    const { item, sku } = findSku(caller.world, wish.sku.id) ?? refuse('商品不存在或已下架')
    checkStock({ ...line, item, sku }, caller)
    line.skuId = sku.id
  }),
)

for (const name of ['domain_trade2b_BatchDeleteCartLineListFlow', 'domain_trade2b_BatchDeleteInvalidCartLineListFlow']) {
  flow(name, { receiveLocation, businessType, cartLineList: list(reference) }, ({ cartLineList }, caller) => {
    cartLines.remove(caller, ...cartLineList.map(line => line.id))
    return renderOwnCart(caller)
  })
}

/** Stock of a SKU by warehouse; -1 for warehouses that do not serve the address. */
func(
  'b2b_item_QuerySkuStoreInfoFunc',
  { id, address: looseRecord({ id: id.optional(), districtList: districts.optional() }).optional() },
  (query, caller) => {
    const { item, sku } = findSku(caller.world, query.id) ?? refuse('商品不存在或已下架')
    const serving = warehousesFor(provinceOf(caller, query.address))
    return {
      isCanOverSale: !!item.isOverSold,
      saleStockList: warehouses.map(warehouse => ({
        ...storeRecord(warehouse.storeHouseId),
        saleStockName: warehouse.saleStockName,
        canSaleQty: serving.includes(warehouse) ? saleStockOf(item, sku, warehouse.storeHouseId) : -1,
      })),
    }
  },
)

const gifts = {
  receiveLocation,
  promotionActivityId: id,
  promotionActivityCode: text,
  selectedGiftSkuIdSet: list(id),
  cartLineIdSet: list(id),
}
/** The gifts chosen by each buyer. They stay in the cart as long as its total qualifies. */
export const chosenGifts = records(() => new Map<number, number[]>())

post('/api/trade/cart/action/activity-operation', gifts, ({ selectedGiftSkuIdSet }, { world, user }) => {
  chosenGifts(world).set(user.id, selectedGiftSkuIdSet)
  return true
})

function renderOwnCart(caller: Caller, isShown: (item: Item) => boolean = () => true) {
  const { world, visitor } = caller
  const lines = cartLines.of(world, visitor).map(line => ({ ...line, ...(findSku(world, line.skuId) ?? refuse('商品不存在')) }))
  return renderCart(
    lines.filter(({ item }) => isShown(item)),
    caller,
    chosenGifts(world).get(visitor?.id ?? 0) ?? [],
  )
}

/** The dealer's initial cart: two shops, a combination, a gift, and goods that are sold out or no longer available. */
function createCart(buyer: Account, world: World): LineFields[] {
  const initialLines: [itemId: number, variant: number, quantity: number, isSelected: boolean][] = [
    [10001, 2, 24, true],
    [10011, 0, 12, true],
    [10008, 0, 120, true],
    [10033, 0, 60, false],
    [10158, 0, 10, false],
    [10018, 0, 5, false],
  ]
  const way = { deliveryType: defaultDeliveryWay(buyer.role), addressId: defaultAddress(world, buyer)?.id }
  return initialLines.flatMap(([itemId, variant, quantity, isSelected]) => {
    const sku = world.items.find(({ id: known }) => known === itemId)?.skus[variant]
    return sku && buyer.key === 'dealer' ? [{ skuId: sku.id, quantity, isSelected, ...way }] : []
  })
}
