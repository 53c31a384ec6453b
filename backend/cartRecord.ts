import type { CartLine } from '@/pages/cart/service'
import { addresses, provinceOf } from './addresses'
import { claimedCoupons, couponOffer } from './coupons'
import { businessTypeOf, pricingFactorOf, shopRecord, skuRecord, storeRecord, unitsOf } from './goodsRecords'
import type { Caller, FieldsReadOf, Owned } from './mall'
import { campaignRecord, combinationsIn, priceLine, priceTogether } from './pricing'
import { warehouseFor } from './stock'
import { type DeliveryWay, type Item, type Sku, stockOf } from './world/goods'
import { amount } from './world/money'

export type LineFields = {
  /** `Sku.id` */
  skuId: number
  quantity: number
  deliveryType: DeliveryWay
  addressId?: number
  /** Only set if the buyer has chosen a warehouse. */
  storeHouseId?: number
  campaignId?: number
  isSelected: boolean
  /** Promotions that the buyer has chosen instead of the best offer. */
  choice?: number[]
}
export type KeptLine = Owned<LineFields>

type ShownLine = KeptLine & { item: Item; sku: Sku }

/** The nested groups of the cart and of the page to purchase again. Gifts are only available in the cart. */
export function renderCart(shown: ShownLine[], caller: Caller, giftIds?: number[]) {
  const { world, visitor } = caller
  const rows = shown.map(line => {
    const address = addresses.of(world, visitor).find(({ id }) => id === line.addressId)
    const provinceId = address?.districtList[0]?.id ?? provinceOf(caller)
    const invalidType =
      line.item.isFrozen || !line.sku.enabled
        ? 'OFF_SHELF'
        : stockOf(line.item, line.sku, provinceId) === 0 && !line.item.isOverSold
          ? 'SOLD_OUT'
          : address && ['AUTH_REJECT', 'AUTHING', 'TO_AUTH'].includes(address.auditStatus)
            ? 'OUT_OF_RANGE'
            : 'NONE'
    const source = warehouseFor(line, provinceId)
    return { ...line, ...source, address, provinceId, invalidType, isSelected: line.isSelected && invalidType === 'NONE' }
  })
  const valid = rows.filter(({ invalidType }) => invalidType === 'NONE')
  const invalid = rows.filter(({ invalidType }) => invalidType !== 'NONE')
  const total = priceTogether(
    valid.filter(({ isSelected }) => isSelected),
    world,
    visitor,
    giftIds,
  )
  const nodes = rows.map(row => {
    const priced = total.lines.find(({ id }) => id === row.id) ?? priceLine(row, world, visitor)
    return { row, node: { groupTypeDict: 'LINE', cartLine: lineRecord(priced) } }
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
    const claimed = claimedCoupons.of(world, visitor)
    return world.campaigns.coupons
      .filter(coupon => coupon.shopId === shopId && !claimed.some(({ couponId }) => couponId === coupon.id))
      .map(coupon => couponOffer(coupon))
  }
  const isShort = total.lines.some(line => line.gifts && line.quantity + line.gifts > stockIn(line))
  return {
    buyerId: visitor?.id,
    cartSummary: {
      summaryRealPrice: amount(total.payCents),
      originAmt: amount(total.originCents),
      // All discounts are distributed among the lines, so there are none for shop and platform.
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
        .filter(({ standing, lines }) => lines.length && (giftIds || standing.campaign.takesOff !== 'NOTHING'))
        .map(({ standing, lines }) =>
          campaignRecord(
            standing,
            lines.map(({ id }) => id),
            world,
          ),
        ),
      platformCartCouponList: rows.length ? couponsFor() : [],
      childGroupList: [
        { groupTypeDict: 'VALID', childGroupList: shopNodes },
        { groupTypeDict: 'INVALID', childGroupList: nodesOf(invalid) },
      ].filter(({ childGroupList }) => childGroupList.length),
    },
  }

  function lineRecord(line: (typeof total.lines)[number]) {
    const { item, sku, quantity, address, storeHouseId, canSaleQty } = line
    return {
      id: line.id,
      isSelected: line.isSelected,
      skuQty: quantity,
      salePrcQty: quantity * pricingFactorOf(item),
      cartLineSourceDict: 'DEFAULT',
      cartLineTypeDict: 'NORMAL_SALE_B2B',
      invalidTypeDict: line.invalidType,
      isPaidMemberPrice: false,
      priceJson: {
        actualAmt: amount(line.unitCents),
        unitOriginAmt: amount(Math.round(line.unitCents / pricingFactorOf(item))),
        actualTotalAmt: amount(line.payCents),
      },
      skuJson: {
        ...skuRecord(item, sku),
        item: { id: item.id, itemName: item.name, mainImage: item.mainImage, businessTypeDict: businessTypeOf(item) },
        marketingUnit: { unitName: item.saleUnit.unitName, unitStatus: 'ENABLED' },
        // For weighed goods the weight of one piece.
        adjustStep: item.isWeighed ? pricingFactorOf(item) : item.minSaleStepQty,
        shopSkuBO: { id: sku.shopSkuId },
        minSaleQty: item.minSaleQty,
        minSaleStepQty: item.minSaleStepQty,
        isAdvance: !!item.isAdvance,
      },
      shop: { id: item.shopId },
      shopSku: { id: sku.shopSkuId },
      sku: { id: sku.skuId },
      address: address ?? {},
      deliveryTypeDict: line.deliveryType,
      storeHouseId,
      storeJson: storeHouseId
        ? { ...storeRecord(storeHouseId), canSaleQty, isCanOverSale: !!item.isOverSold }
        : { isCanOverSale: !!item.isOverSold },
      matchShopCampaign: line.promotions,
      selectShopCampaign: line.chosen,
      matchedSkuCampaign: line.isStraightDown
        ? { satisfied: true, benefitCampaignLink: { playType: 'STRAIGHT_DOWN' } }
        : undefined,
      cartGiftLines: [
        ...(line.gifts ? [{ item, sku, count: line.gifts }] : []),
        ...line.chosenGifts.map(gift => ({ ...gift, count: 1 })),
      ].map(({ count, ...gift }) => ({
        skuJson: {
          ...skuRecord(gift.item, gift.sku),
          id: gift.sku.skuId,
          image: gift.item.mainImage,
          weightUnit: { unitName: 'kg' },
        },
        item: { id: gift.item.id, itemName: gift.item.name, mainImage: gift.item.mainImage },
        skuQty: count,
        priceJson: { unitOriginAmt: amount(gift.item === item ? line.unitCents : 0) },
        salePrcUnit: unitsOf(gift.item).salePrcUnit,
        saleUnit: unitsOf(gift.item).saleUnit,
      })),
      extra: { giftLineInventoryStatus: line.gifts && quantity + line.gifts > stockIn(line) ? 'shortage' : undefined },
    } satisfies FieldsReadOf<Omit<CartLine, 'isAhead'>>
  }
}

const stockIn = ({ sku, storeHouseId }: { sku: Sku; storeHouseId?: number }) => sku.stock[storeHouseId ?? 0] ?? 0
