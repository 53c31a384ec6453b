import { addresses, findAddress } from './addresses'
import { claimedCoupons, couponOffer } from './coupons'
import { findSku, unitsOf } from './item'
import { type Caller, flow, func, post, records, refuse } from './mall'
import { campaignRecord, combinationsIn, type PromotionChoice, priceLine, priceTogether } from './pricing'
import { type District, districtChain } from './world/districts'
import { type DeliveryWay, type Item, type Sku, stockOf } from './world/goods'
import { amount } from './world/money'
import { warehouses, warehousesFor } from './world/shops'
import type { World } from './world/world'

export type CartLine = {
  id: number
  accountId: number
  /** `Sku.id` */
  skuId: number
  quantity: number
  deliveryType: DeliveryWay
  addressId?: number
  storeHouseId?: number
  campaignId?: number
  isSelected: boolean
  choice?: PromotionChoice
}

export const cartLines = records(createCart)

flow('domain_trade2b_QueryCartLineCountFlow', (_, { world, visitor }) => ({
  value: cartLines(world).filter(({ accountId }) => accountId === visitor?.id).length,
}))

// Putting goods into it

type NewLine = {
  shopSku?: { id: number }
  sku?: { id: number }
  skuQty: number
  deliveryTypeDict?: DeliveryWay
  address?: { id?: number }
  storeHouseId?: number
  campaignId?: number
}

/** The item page and the quick add of the product cards send the list of lines itself. */
for (const name of ['domain_trade2b_BatchCreateCartLinesFlow', 'b2b_trade_BatchCreateCartLinesFlow']) {
  flow(name, (_, caller) => (Array.isArray(caller.body) ? caller.body.map((line: NewLine) => addLine(line, caller)) : []))
}

/** The same goods on the same way to the same address grow one line. */
function addLine(line: NewLine, caller: Caller) {
  const { world, user } = caller
  const { item, sku } = findSku(world, line.shopSku?.id ?? line.sku?.id) ?? refuse('商品不存在或已下架')
  if (!sku.enabled || item.isFrozen) refuse('该规格暂不可售')
  if (!(line.skuQty > 0)) refuse('请输入正确的数量')
  const address = line.address?.id
    ? findAddress(caller, line.address.id)
    : addresses(world).find(({ entityId, isDefault }) => isDefault && entityId === user.entity.entityId)
  const storeHouseId = Number(line.storeHouseId ?? fullestWarehouse(sku, address?.districtList[0]?.id))
  const deliveryType = line.deliveryTypeDict ?? 'PS'
  const lines = cartLines(world)
  const known = lines.find(
    other =>
      other.accountId === user.id &&
      other.skuId === sku.id &&
      other.deliveryType === deliveryType &&
      other.addressId === address?.id &&
      other.storeHouseId === storeHouseId,
  )
  // The quick add asks for one piece, whatever the smallest order is.
  const quantity = Math.max((known?.quantity ?? 0) + Number(line.skuQty), item.minSaleQty)
  checkStock(item, sku, storeHouseId, quantity)
  if (known) Object.assign(known, { quantity, isSelected: true })
  else {
    lines.push({
      id: world.newId(),
      accountId: user.id,
      skuId: sku.id,
      quantity,
      deliveryType,
      addressId: address?.id,
      storeHouseId,
      campaignId: line.campaignId,
      isSelected: true,
    })
  }
  return { id: known?.id ?? lines.at(-1)?.id }
}

export function checkStock({ name, saleUnit }: Item, sku: Sku, storeHouseId: number | undefined, quantity: number) {
  const available = sku.stock[storeHouseId ?? 0] ?? 0
  if (quantity > available) refuse(`库存不足，当前仅剩${available}${saleUnit.unitName}`, 'cart.stock', 200)
  if (!(quantity > 0)) refuse(`请输入${name}的正确数量`)
}

export const fullestWarehouse = (sku: Sku, provinceId?: number) =>
  warehousesFor(provinceId).toSorted((a, b) => (sku.stock[b.storeHouseId] ?? 0) - (sku.stock[a.storeHouseId] ?? 0))[0]
    ?.storeHouseId

// Changing it: every change answers with the whole cart.

type CartQuery = { receiveLocation?: { districtList?: District[] }; shop?: { id: number } }
type LineChange = {
  id: number
  isSelected?: boolean
  selectShopCampaign?: PromotionChoice
  skuQty?: number
  storeHouseId?: number
  sku?: { id: number }
}
type Change = CartQuery & { cartLineList?: LineChange[] }

flow('domain_trade2b_RenderCartFlow', renderOwnCart)

const changing = (name: string, change: (line: CartLine, wish: LineChange, caller: Caller) => void) =>
  flow(name, (query: Change, caller) => {
    const own = ownLines(caller)
    const wishes = (query.cartLineList ?? []).map(wish => ({
      wish,
      line: own.find(({ id }) => id === Number(wish.id)) ?? refuse('商品已不在购物车中，请刷新后重试'),
    }))
    for (const { line, wish } of wishes) change(line, wish, caller)
    return renderOwnCart(query, caller)
  })

changing('domain_trade2b_BatchUpdateCartLinesSelectedFlow', (line, { isSelected, selectShopCampaign }) => {
  if (isSelected !== undefined) line.isSelected = isSelected
  if (selectShopCampaign) line.choice = selectShopCampaign
})

changing('domain_trade2b_UpdateCartLineQuantityFlow', (line, { skuQty, storeHouseId }, { world }) => {
  const { item, sku } = findSku(world, line.skuId) ?? refuse('商品不存在或已下架')
  if (storeHouseId) {
    if (!(Number(storeHouseId) in sku.stock)) refuse('该仓库不供应此商品')
    line.storeHouseId = Number(storeHouseId)
  }
  if (skuQty === undefined) return
  if (skuQty < item.minSaleQty) refuse(`${item.minSaleQty}${item.saleUnit.unitName}起购`)
  checkStock(item, sku, line.storeHouseId, Number(skuQty))
  line.quantity = Number(skuQty)
})

changing('domain_trade2b_UpdateCartLineSkuFlow', (line, wish, { world }) => {
  const found = findSku(world, wish.sku?.id) ?? refuse('商品不存在或已下架')
  checkStock(found.item, found.sku, line.storeHouseId, line.quantity)
  line.skuId = found.sku.id
})

for (const name of ['domain_trade2b_BatchDeleteCartLineListFlow', 'domain_trade2b_BatchDeleteInvalidCartLineListFlow']) {
  changing(name, (line, _, caller) => removeLines(caller, [line.id]))
}

export function removeLines({ world, user }: Caller, ids: number[]) {
  const all = cartLines(world)
  all.splice(0, all.length, ...all.filter(({ id, accountId }) => accountId !== user.id || !ids.includes(id)))
}

/** Where a variant can be sent from; -1 for warehouses that do not serve the address. */
func('b2b_item_QuerySkuStoreInfoFunc', ({ id, address }: { id: number; address?: CartQuery['receiveLocation'] }, { world }) => {
  const { sku } = findSku(world, id) ?? refuse('商品不存在或已下架')
  const serving = warehousesFor(provinceOf(address?.districtList))
  return {
    saleStockList: warehouses.map(warehouse => ({
      ...storeRecord(warehouse.storeHouseId),
      canSaleQty: serving.includes(warehouse) ? sku.stock[warehouse.storeHouseId] : -1,
    })),
  }
})

/** The gifts of this mall are fixed: there is nothing to choose. */
post('/api/trade/cart/action/activity-operation', (_, { user }) => refuse(`${user.nickname}，该活动的赠品由系统发放，无需选择`))

// Showing it

export const ownLines = ({ world, visitor }: Caller) => cartLines(world).filter(({ accountId }) => accountId === visitor?.id)

function renderOwnCart(query: CartQuery, caller: Caller) {
  const lines = ownLines(caller).map(line => ({ ...line, ...(findSku(caller.world, line.skuId) ?? refuse('商品不存在')) }))
  const ofShop = lines.filter(({ item }) => !query.shop?.id || item.shopId === Number(query.shop.id))
  return renderCart(ofShop, caller, query.receiveLocation?.districtList)
}

export type ShownLine = CartLine & { item: Item; sku: Sku }

/** The tree of groups that the cart page and the page for ordering again draw. */
export function renderCart(shown: ShownLine[], { world, visitor }: Caller, districts?: District[]) {
  const rows = shown.map(line => {
    const address = addresses(world).find(({ id }) => id === line.addressId)
    const provinceId = provinceOf(address?.districtList ?? districts)
    const invalidType =
      line.item.isFrozen || !line.sku.enabled
        ? 'OFF_SHELF'
        : stockOf(line.sku, provinceId) === 0
          ? 'SOLD_OUT'
          : address && ['AUTH_REJECT', 'AUTHING', 'TO_AUTH'].includes(address.auditStatus)
            ? 'OUT_OF_RANGE'
            : 'NONE'
    return { ...line, address, provinceId, invalidType, isSelected: line.isSelected && invalidType === 'NONE' }
  })
  const valid = rows.filter(({ invalidType }) => invalidType === 'NONE')
  const invalid = rows.filter(({ invalidType }) => invalidType !== 'NONE')
  const total = priceTogether(
    valid.filter(({ isSelected }) => isSelected),
    world,
    visitor,
  )
  const nodes = rows.map(row => {
    const priced = total.lines.find(({ id }) => id === row.id) ?? priceLine(row, world, visitor)
    return { row, node: { groupTypeDict: 'LINE', cartLine: lineRecord(priced, districts) } }
  })
  const nodesOf = (some: typeof rows) => nodes.filter(({ row }) => some.includes(row)).map(({ node }) => node)
  const combined = combinationsIn(valid, world, visitor).map(({ parts }) => parts.map(({ line }) => line))
  const shopNodes = world.shops.flatMap(shop => {
    const lines = valid.filter(({ item }) => item.shopId === shop.id)
    if (!lines.length) return []
    const groups = combined.filter(([line]) => line?.item.shopId === shop.id)
    return [
      {
        groupTypeDict: 'SHOP',
        shop: shopRecord(shop),
        isEnable: true,
        totalLineCnt: lines.length,
        selectedLineCnt: lines.filter(({ isSelected }) => isSelected).length,
        shopCouponList: couponsFor(shop.id),
        childGroupList: [
          ...groups.map(group => ({ groupTypeDict: 'CAMPAIGN', childGroupList: nodesOf(group) })),
          ...nodesOf(lines.filter(line => !groups.flat().includes(line))),
        ],
      },
    ]
  })
  function couponsFor(shopId?: number) {
    const claimed = claimedCoupons(world).filter(({ accountId }) => accountId === visitor?.id)
    return world.campaigns.coupons
      .filter(coupon => coupon.shopId === shopId && !claimed.some(({ couponId }) => couponId === coupon.id))
      .map(couponOffer)
  }
  const isShort = total.lines.some(line => line.gifts && line.quantity + line.gifts > stockIn(line))
  return {
    buyerId: visitor?.id,
    cartSummary: {
      summaryRealPrice: amount(total.payCents),
      originAmt: amount(total.originCents),
      // Everything taken off is shared out among the goods; nothing is left for shop and platform.
      skuDiscountAmt: amount(total.discountCents),
      shopDiscountAmt: amount(0),
      platformDiscountAmt: amount(0),
      selectedItemQty: total.lines.length,
      extra: { hasSelectedGiftLineInventoryShortage: String(isShort) },
    },
    cartGroup: {
      totalLineCnt: rows.length,
      validLineCnt: valid.length,
      selectedLineCnt: total.lines.length,
      hitPlatformCampaignList: total.campaigns
        .map(standing => ({ standing, lines: valid.filter(({ item }) => standing.campaign.covers(item)) }))
        .filter(({ lines }) => lines.length)
        .map(({ standing, lines }) =>
          campaignRecord(
            standing,
            lines.map(({ id }) => id),
          ),
        ),
      platformCartCouponList: rows.length ? couponsFor() : [],
      childGroupList: [
        { groupTypeDict: 'VALID', childGroupList: shopNodes },
        { groupTypeDict: 'INVALID', childGroupList: nodesOf(invalid) },
      ].filter(({ childGroupList }) => childGroupList.length),
    },
  }

  function lineRecord(line: (typeof total.lines)[number], fallback?: District[]) {
    const { item, sku, quantity, address, storeHouseId, choice } = line
    const units = unitsOf(item)
    return {
      id: line.id,
      isSelected: line.isSelected,
      skuQty: quantity,
      salePrcQty: quantity,
      cartLineSourceDict: 'DEFAULT',
      cartLineTypeDict: 'NORMAL_SALE_B2B',
      invalidTypeDict: line.invalidType,
      isPaidMemberPrice: false,
      priceJson: {
        actualAmt: amount(line.unitCents),
        unitOriginAmt: amount(line.unitCents),
        actualTotalAmt: amount(line.payCents),
      },
      skuJson: {
        ...skuRecord(item, sku),
        item: { id: item.id, itemName: item.name, mainImage: item.mainImage, businessTypeDict: 'NORMAL' },
        marketingUnit: { unitName: item.saleUnit.unitName, unitStatus: 'ENABLED' },
        adjustStep: item.minSaleStepQty,
        shopSkuBO: { id: sku.shopSkuId },
        minSaleQty: item.minSaleQty,
        minSaleStepQty: item.minSaleStepQty,
        isAdvance: false,
      },
      shop: { id: item.shopId },
      shopSku: { id: sku.shopSkuId },
      sku: { id: sku.skuId },
      address: address ?? { districtList: fallback },
      deliveryTypeDict: line.deliveryType,
      storeHouseId,
      storeJson: storeHouseId
        ? { ...storeRecord(storeHouseId), canSaleQty: stockIn(line), isCanOverSale: false }
        : { isCanOverSale: false },
      matchShopCampaign: line.promotions,
      selectShopCampaign: choice,
      ...(line.isStraightDown && { matchedSkuCampaign: { satisfied: true, benefitCampaignLink: { playType: 'STRAIGHT_DOWN' } } }),
      cartGiftLines: line.gifts
        ? [
            {
              skuJson: { ...skuRecord(item, sku), id: sku.skuId, image: item.mainImage, weightUnit: { unitName: 'kg' } },
              item: { id: item.id, itemName: item.name, mainImage: item.mainImage },
              skuQty: line.gifts,
              priceJson: { unitOriginAmt: amount(line.unitCents) },
              salePrcUnit: units.salePrcUnit,
              saleUnit: units.saleUnit,
            },
          ]
        : [],
    }
  }
}

export const provinceOf = (districts?: District[]) => Number(districts?.[0]?.id ?? 110000)

const stockIn = ({ sku, storeHouseId }: { sku: Sku; storeHouseId?: number }) => sku.stock[storeHouseId ?? 0] ?? 0

/** A variant as carts and orders carry it. */
export const skuRecord = (item: Item, sku: Sku) => ({
  skuId: sku.skuId,
  skuName: item.name,
  skuMainImage: item.mainImage,
  itemId: item.id,
  itemName: item.name,
  itemMainImage: item.mainImage,
  businessTypeDict: 'NORMAL',
  attributes: sku.attributes,
  salePrcUnit: item.saleUnit,
  saleUnit: item.saleUnit,
})

export const shopRecord = ({ id, shopName, selfManagement, shopType, commerceType }: World['shops'][number]) => ({
  id,
  shopName,
  selfManagement,
  shopType,
  commerceType,
})

export function storeRecord(id: number) {
  const warehouse = warehouses.find(({ storeHouseId }) => storeHouseId === id)
  return {
    storeHouseId: id,
    address: { districtList: warehouse ? districtChain(warehouse.districtId) : [], detailAddress: warehouse?.detailAddress },
  }
}

/** The dealer has been shopping already: two shops, a combination, a gift, goods sold out and taken off the shelf. */
function createCart(world: World): CartLine[] {
  const dealer = world.accounts.find(({ key }) => key === 'dealer')
  const address = addresses(world).find(({ entityId, isDefault }) => isDefault && entityId === dealer?.entity.entityId)
  if (!dealer || !address) return []
  const wanted: [itemId: number, variant: number, quantity: number, isSelected: boolean][] = [
    [10001, 2, 24, true],
    [10011, 0, 12, true],
    [10008, 0, 120, true],
    [10033, 0, 60, false],
    [10158, 0, 10, false],
    [10018, 0, 5, false],
  ]
  return wanted.flatMap(([itemId, variant, quantity, isSelected]) => {
    const sku = world.items.find(({ id }) => id === itemId)?.skus[variant]
    if (!sku) return []
    return [
      {
        id: world.newId(),
        accountId: dealer.id,
        skuId: sku.id,
        quantity,
        deliveryType: 'PS',
        addressId: address.id,
        storeHouseId: 801,
        isSelected,
      } satisfies CartLine,
    ]
  })
}
