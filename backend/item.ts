import { addresses } from './addresses'
import { auctionOf } from './auctions'
import { rememberView } from './footPrints'
import { flow, func } from './mall'
import { itemRow } from './search'
import { type District, districtChain } from './world/districts'
import { type Item, type PriceKind, priceOf, type Sku, stockOf } from './world/goods'
import { warehousesFor } from './world/shops'
import type { World } from './world/world'

/** The platform wraps some values in a record of their own. */
type Value = { value: string | number }

/** A variant by any of the ids that the client may hold. */
export function findSku({ items }: World, id: unknown) {
  const item = items.find(({ skus }) => skus.some(sku => isSku(sku, id)))
  const sku = item?.skus.find(candidate => isSku(candidate, id))
  return item && sku && { item, sku }
}

const isSku = (sku: Sku, id: unknown) => [sku.id, sku.skuId, sku.shopSkuId].includes(Number(id))

/** What stays the same whichever variant is chosen. Nothing for an item that the shop does not sell. */
flow('b2b_item_RenderStaticFlow', ({ id, site }: { id: Value; site: { id: Value } }, caller) => {
  const { world, visitor } = caller
  const item = world.items.find(candidate => candidate.id === Number(id.value) && candidate.shopId === Number(site.id.value))
  const shop = world.shops.find(({ id: shopId }) => shopId === item?.shopId)
  if (!item || !shop) return null
  rememberView(caller, item)
  return {
    ...itemRow(item, caller),
    mainImageAttachment: { files: item.images.map(url => ({ url })) },
    videoUrl: item.id % 10 === 1 ? '/pictures/film.mp4' : undefined,
    site: { id: shop.id, siteName: shop.siteName, companyEntity: { id: shop.entityId } },
    entity: { id: shop.entityId },
    category: { id: item.categoryId },
    initPurchase: item.minSaleQty,
    itemTypeDict: 'COMMON',
    businessTypeDict: 'NORMAL',
    onShelfStatusDict: 'ON_SHELF',
    itemStatusDict: item.isFrozen ? 'FROZEN' : 'ENABLED',
    hitInquireRule: false,
    skuAttributes: attributeRows(item),
    skuList: item.skus.map(sku => ({
      ...skuRecord(sku),
      image: item.mainImage,
      salePrc: { value: priceOf(sku, visitor?.role) },
      originalPrice: priceOf(sku, visitor?.role, 'ORIGINAL'),
      entity: { id: shop.entityId },
    })),
    itemRelation: {
      itemRelationDetailInfoList: world.items
        .filter(({ categoryId }) => categoryId === item.categoryId)
        .map(({ id: itemId, name, look, mainImage }) => ({
          itemId,
          icon: mainImage,
          alias: look,
          relationName: '同系列',
          itemName: name,
        })),
    },
    auctionActivityBO: auctionOf(item, caller)?.activity,
  }
})

type Place = { id?: number; districtList?: District[] }
type DynamicQuery = { id: Value | number; address?: Place; provinceId?: Value }

/** Price, stock and offers of one variant at one address. */
flow('b2b_item_RenderDynamicFlow', ({ id, address, provinceId }: DynamicQuery, caller) => {
  const { world, visitor } = caller
  const found = findSku(world, typeof id === 'object' ? id.value : id)
  if (!found) return null
  const { item, sku } = found
  const province = Number(
    provinceId?.value ?? address?.districtList?.find(({ districtLevel }) => districtLevel === 1)?.id ?? 110000,
  )
  const audited = addresses(world).find(candidate => candidate.id === Number(address?.id))
  const price = (kind: PriceKind) => ({ value: priceOf(sku, visitor?.role, kind, province) })
  const { length, width, height, weight } = item.measures
  const auction = auctionOf(item, caller)
  return {
    ...skuRecord(sku),
    shopId: item.shopId,
    name: item.name,
    skuCode: `SKU${sku.id}`,
    image: sku.image,
    skuPrc: {
      salePrc: price('PS'),
      originalPrc: price('ORIGINAL'),
      bigCarPrc: price('PS_BIG_CAR'),
      smallCarPrc: price('PS_SMALL_CAR'),
      selfCarPrc: price('SELF'),
      factoryPrc: price('FACTORY'),
    },
    ...unitsOf(item),
    minSaleStepQty: item.minSaleStepQty,
    minSaleQty: item.minSaleQty,
    skuInventory: item.isFrozen ? 0 : stockOf(sku, province),
    storeInfo: {
      isCanOverSale: false,
      stockHintQty: 100,
      saleStockList: warehousesFor(province).map(({ storeHouseId, saleStockName, districtId, detailAddress }) => ({
        storeHouseId,
        saleStockName,
        canSaleQty: item.isFrozen ? 0 : sku.stock[storeHouseId],
        address: { districtList: districtChain(districtId), detailAddress },
      })),
    },
    isAdvance: false,
    isAuthPass: !audited || ['AUTH_PASS', 'NO_AUTH'].includes(audited.auditStatus),
    coupons: itemCoupons(item, world),
    campaigns: [],
    auctionActivityBO: auction?.activity,
    auctionSkuBO: auction?.lineOf(sku),
    brand: { brandName: item.brand },
    specification: sku.attributes.map(({ attrVal }) => attrVal).join(' / '),
    materialCode: `M${item.id}`,
    length,
    width,
    height,
    volume: Math.round((length * width * height) / 1000) / 1000000,
    grossWeight: weight + 1,
    netWeight: weight,
    weightUnit: { unitName: 'kg' },
  }
})

flow('item2b_RenderDetailStaticFlow', ({ item: { id } }: { item: { id: Value } }, { world }) => {
  const item = world.items.find(candidate => candidate.id === Number(id.value))
  if (!item) return { pcDetail: [] }
  const facts = [
    ['品牌', item.brand],
    ['适用范围', '家装、工装、市政工程'],
    ['质保', '自签收之日起两年'],
  ]
  const table = facts
    .map(([label, value]) => `<tr><td style="width:96px">${label}</td><td style="color:#2a2f36">${value}</td></tr>`)
    .join('')
  const pictures = item.images.map(url => `<img src="${url}" alt="${item.name}">`).join('')
  return {
    pcDetail: [
      {
        detail: `<h3>${item.name}</h3><p>${item.advertise}。大货与样品同批次出厂，支持到货验收后签收。</p><table>${table}</table>${pictures}`,
      },
    ],
  }
})

type PromotionQuery = { skuBO: { id: number } }

/** Promotions are for dealers. */
func('b2b_promotion_campaign_QueryPromotionCampaignForMallDetailV2Func', ({ skuBO }: PromotionQuery, { world, user }) => {
  const found = findSku(world, skuBO.id)
  if (!found || user.role !== 'DEALER') return []
  return world.campaigns.promotions
    .filter(promotion => promotion.covers(found.item))
    .map(({ id, type, tag, startAt, endAt }) => ({
      id,
      promotionCampaign: {
        id,
        promotionCampaignId: id,
        promotionCampaignType: type,
        promotionCampaignStartTime: startAt,
        promotionCampaignEndTime: endAt,
      },
      promotionRule: { promotionCampaignType: type },
      promotionCampaignTag: tag,
      promotionCampaignCalculateRule: calculateRules[type],
      bindCampaignItemRule: 'ON_CATEGORY',
      sku: { item: { id: found.item.id, itemName: found.item.name } },
    }))
})

const calculateRules = {
  IMMEDIATELY_REDUCE: { immediatelyReduceRule: { ruleType: 'ONCE', discountType: 'FIX_AMOUNT_DISCOUNT', discountQuota: 2 } },
  REACH_REDUCE: {},
  FULL_GIFT: {},
  COMBINATION: {
    combinationRule: {
      bundlingRatio: '2:1',
      discountType: 'FIX_AMOUNT_DISCOUNT',
      mainSkuDiscountAmount: 3,
      bindSkuDiscountAmount: 1,
    },
  },
  PRE_PROMOTION: { prePromotionRule: { discountType: 'PERCENT_DISCOUNT', discountQuota: 3, campaignPriceType: 'FACTORY_PRICE' } },
}

const skuRecord = ({ id, skuId, shopSkuId, enabled, attributes }: Sku) => {
  const status = enabled ? 'ENABLED' : 'DISABLED'
  return { id, skuId, shopSkuId, status, skuStatusDict: status, attributes, sku: { id: skuId, attributes } }
}

/** Rows of the choice, in the order in which the variants first name them. */
function attributeRows({ skus }: Item) {
  const rows = new Map<string, Set<string>>()
  for (const { attrKey, attrVal } of skus.flatMap(({ attributes }) => attributes)) {
    rows.set(attrKey, (rows.get(attrKey) ?? new Set()).add(attrVal))
  }
  return [...rows].map(([attrKey, values]) => ({ attrKey, attributes: [...values].map(attrVal => ({ attrKey, attrVal })) }))
}

/** The units of an item as every page reads them. */
export function unitsOf({ saleUnit, pack }: Item) {
  const conversion = (currentUnit: typeof saleUnit, numerator = 1, denominator = 1) => ({
    id: currentUnit.id,
    currentUnit,
    destUnit: saleUnit,
    numerator,
    denominator,
  })
  return {
    salePrcUnit: saleUnit,
    saleUnit,
    baseUnit: saleUnit,
    unitConvertList: [conversion(saleUnit), ...(pack ? [conversion(pack.unit, pack.numerator, pack.denominator)] : [])],
  }
}

const itemCoupons = (item: Item, { campaigns }: World) =>
  campaigns.coupons
    .filter(({ covers }) => covers(item))
    .map(({ id, benefitId, group, name, tag, threshold, amount, startAt, endAt }) => ({
      benefitCampaignLink: {
        benefit: { id: benefitId, group },
        campaign: { id, campaignName: name },
        playType: 'coupon',
        playTags: tag,
        playDescription: `${name}，${tag}`,
        playStartTime: startAt,
        playEndTime: endAt,
      },
      display: { key: 'deduction', details: { fee: amount, needFee: threshold } },
      satisfied: false,
    }))
