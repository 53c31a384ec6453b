import type { openPreOrder, TradeOrderLineInput } from '@/shared/goods/preOrder'
import type { LinePromotion, SkuPromotionCampaign } from '@/vocabulary/linePromotions'
import { selectedLines, validLines } from './cartRows'
import { limitsOf } from './lineQuantity'
import type { CartGiftLine, CartLine, CartRenderData } from './service'

/** The first reason why the lines cannot be ordered together, worded for the buyer. */
export function reasonAgainstOrder(lines: CartLine[]) {
  const [first] = lines
  const withoutWarehouse = lines.filter(({ storeJson }) => !storeJson?.storeHouseId)
  if (withoutWarehouse.length) return ['下单的产品中存在没选发货地址的，请检查', ...withoutWarehouse.map(nameOf)].join('\n')
  const aboveStock = lines.filter(line => line.storeJson?.canSaleQty !== undefined && line.skuQty > limitsOf(line).max)
  if (aboveStock.length) return ['下单的产品中存在超出最大购买数量的，请检查', ...aboveStock.map(nameOf)].join('\n')
  const isElsewhere = ({ shop, address, deliveryTypeDict }: CartLine) =>
    shop?.id !== first?.shop?.id || address?.id !== first?.address?.id || deliveryTypeDict !== first?.deliveryTypeDict
  if (lines.some(isElsewhere)) return '下单的产品不在同一店铺（同一收货地址、同一配送方式），请分开下单'
  const advance = lines.filter(isPaidInAdvance)
  if (lines.length > 1 && advance.length) return ['下单的产品中存在预付产品，请分开下单', ...advance.map(nameOf)].join('\n')
  return undefined
}

const nameOf = ({ skuJson }: CartLine) => `【${skuJson?.skuName}】`

/** Describes the quantities beyond the stock of goods that can be oversold. They need a separate order. */
export function describeExcess(lines: CartLine[]) {
  return lines
    .filter(
      ({ storeJson: { isCanOverSale, canSaleQty = 0 } = {}, skuQty }) => isCanOverSale && canSaleQty > 0 && skuQty > canSaleQty,
    )
    .map(line => {
      const { skuJson, storeJson, skuQty } = line
      const unit = skuJson?.saleUnit?.unitName ?? ''
      return `${nameOf(line)}下单了${skuQty}${unit}, 最大库存数${storeJson?.canSaleQty}${unit}`
    })
}

/** Describes how the lines to order have changed since the buyer saw them, e.g. from another device. */
export function changesBetween(seen: CartRenderData, now: CartRenderData) {
  const [before, after] = [selectedLines(seen), selectedLines(now)]
  const find = (lines: CartLine[], line: CartLine) => lines.find(({ id }) => id === line.id)
  return [
    ...before.flatMap(line => {
      const name = nameOf(line)
      const known = find(validLines(now), line)
      if (!known) return `${name}已不在购物车中`
      if (!known.isSelected) return `${name}已取消勾选`
      return known.skuQty === line.skuQty ? [] : `${name}数量变为${known.skuQty}${known.skuJson?.saleUnit?.unitName ?? ''}`
    }),
    ...after.filter(line => !find(before, line)).map(line => `${nameOf(line)}已勾选`),
  ]
}

export function orderOf(lines: CartLine[]): Parameters<typeof openPreOrder>[0] {
  const [first] = lines
  return {
    shopId: first?.shop?.id,
    orderCreatedFrom: 'CART',
    receiveAddress: first?.address,
    deliveryWayDict: first?.deliveryTypeDict,
    tradeOrderLineList: lines.map(orderLine),
    isAdvance: lines.some(isPaidInAdvance),
  }
}

const isPaidInAdvance = ({ skuJson }: CartLine) => skuJson?.isAdvance === true

const orderLine = (line: CartLine): TradeOrderLineInput => ({
  outLineId: line.id,
  skuId: line.sku?.id,
  shopSkuId: line.shopSku?.id,
  skuPrice: toNumber(line.priceJson?.actualAmt?.value),
  skuQty: line.skuQty,
  tradeOrderLineBusinessType: 'NORMAL',
  deliverStorehouseId: line.storeHouseId,
  skuPromotionCampaignTO: chosenPromotions(line),
})

const toNumber = (amount?: string | number | null) => (amount === undefined || amount === null ? undefined : Number(amount))

/** The promotions chosen by the buyer, with the gift details that order confirmation shows. */
function chosenPromotions({ selectShopCampaign: chosen, cartGiftLines = [] }: CartLine): SkuPromotionCampaign | undefined {
  if (!chosen?.changeGiftList?.length && !chosen?.changePromotionAmountList?.length) return undefined
  return { ...chosen, changeGiftList: chosen.changeGiftList?.map(gift => describeGift(gift, cartGiftLines)) }
}

function describeGift(gift: LinePromotion, giftLines: CartGiftLine[]): LinePromotion {
  const line = giftLines.find(({ skuJson }) => skuJson?.skuId === gift.giveSkuBO?.id)
  return {
    ...gift,
    giveSkuBO: {
      ...gift.giveSkuBO,
      ...gift.skuBO,
      salePrc: line?.priceJson?.unitOriginAmt ?? {},
      salePrcUnit: line?.salePrcUnit,
      saleUnit: line?.saleUnit,
      volumeUnit: line?.skuJson?.volumeUnit,
      weightUnit: line?.skuJson?.weightUnit,
    },
  }
}
