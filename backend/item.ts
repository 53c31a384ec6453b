import type { ItemStaticData } from '@/pages/item/service'
import type { ItemDynamicData } from '@/shared/goods/itemSkus'
import { addresses, districts, provinceOf } from './addresses'
import { recordVisit } from './affiliateBook'
import { id, looseRecord, one, oneOf, record, reference, text } from './arguments'
import { auctionOf } from './auctions'
import { businessTypeOf, unitPrice, unitsOf } from './goodsRecords'
import { recordView } from './history'
import { type FieldsReadOf, flow, func } from './mall'
import { termsNow } from './promotions'
import { itemRow, listedPrice } from './search'
import { districtChain } from './world/districts'
import { type Item, type PriceKind, priceOf, type Sku, saleStockOf, stockOf } from './world/goods'
import { warehousesFor } from './world/shops'
import type { World } from './world/world'

/** Finds a SKU by any of the ids that the client uses. */
export function findSku({ items }: World, key: number) {
  const item = items.find(({ skus }) => skus.some(sku => isSku(sku, key)))
  const sku = item?.skus.find(candidate => isSku(candidate, key))
  return item && sku && { item, sku }
}

const isSku = (sku: Sku, key: number) => [sku.id, sku.skuId, sku.shopSkuId].includes(key)

/** Item data shared by all SKUs; null if the shop does not sell the item. */
flow('b2b_item_RenderStaticFlow', { id: one(id), site: record({ id: one(id) }) }, (query, caller) => {
  const { world, visitor } = caller
  const item = world.items.find(candidate => candidate.id === query.id && candidate.shopId === query.site.id)
  const shop = world.shops.find(candidate => candidate.id === item?.shopId)
  if (!item || !shop) return null
  recordView(caller, item)
  return {
    ...itemRow(item, caller),
    mainImageAttachment: { files: item.images.map(url => ({ url })) },
    videoUrl: item.id % 10 === 1 ? '/pictures/film.mp4' : undefined,
    site: { id: shop.id, siteName: shop.siteName, companyEntity: { id: shop.entityId } },
    entity: { id: shop.entityId },
    category: { id: item.categoryId },
    initPurchase: item.minSaleQty,
    itemTypeDict: item.isGift ? 'GIFT' : 'COMMON',
    businessTypeDict: businessTypeOf(item),
    onShelfStatusDict: 'ON_SHELF',
    itemStatusDict: item.isFrozen ? 'FROZEN' : 'ENABLED',
    hitInquireRule: false,
    skuAttributes: attributeRows(item),
    skuList: item.skus.map(sku => ({
      ...skuRecord(sku),
      image: sku.image ?? item.mainImage,
      salePrc: listedPrice(item, sku, caller),
      originalPrice: unitPrice(item, priceOf(sku, visitor?.role, 'ORIGINAL')).value,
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
  } satisfies FieldsReadOf<ItemStaticData>
})

/** The item page sends an address, the SKU choice of a product card a region. */
const variant = {
  id: id.or(one(id)),
  address: looseRecord({ id: id.optional(), districtList: districts.optional() }).optional(),
  provinceId: one(id).optional(),
  cityId: one(id).optional(),
  regionId: one(id).optional(),
  site: record({ id: one(id) }).optional(),
}

/** Price, stock and offers of a SKU for an address. */
flow('b2b_item_RenderDynamicFlow', variant, ({ address, provinceId, ...query }, caller) => {
  const { world, visitor } = caller
  const found = findSku(world, query.id)
  if (!found) return null
  const { item, sku } = found
  recordVisit(caller, item)
  const province = provinceId ?? provinceOf(caller, address)
  const audited = addresses.of(world, visitor).find(candidate => candidate.id === address?.id)
  const price = (kind: PriceKind) => unitPrice(item, priceOf(sku, visitor?.role, kind, province))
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
    skuInventory: stockOf(item, sku, province),
    storeInfo: {
      isCanOverSale: !!item.isOverSold,
      stockHintQty: 100,
      saleStockList: warehousesFor(province).map(({ storeHouseId, saleStockName, districtId, detailAddress }) => ({
        storeHouseId,
        saleStockName,
        canSaleQty: saleStockOf(item, sku, storeHouseId),
        address: { districtList: districtChain(districtId), detailAddress },
      })),
    },
    isAdvance: !!item.isAdvance,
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
  } satisfies FieldsReadOf<ItemDynamicData>
})

const description = { item: record({ id: one(id) }), itemDetailKindDict: one(oneOf('WAP')) }

flow('item2b_RenderDetailStaticFlow', description, (query, { world }) => {
  const item = world.items.find(candidate => candidate.id === query.item.id)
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

const offer = {
  businessGroupBO: reference,
  shopBO: reference,
  skuBO: reference,
  addressBO: record({ id: id.optional() }),
  deliveryWay: text,
  unitBO: reference,
}

/** Only dealers have promotions. */
func('b2b_promotion_campaign_QueryPromotionCampaignForMallDetailV2Func', offer, ({ skuBO }, { world, user }) => {
  const found = findSku(world, skuBO.id)
  if (!found || user.role !== 'DEALER') return []
  return world.campaigns.promotions
    .filter(promotion => promotion.covers(found.item))
    .map(({ id: promotionId, type, tag, startAt, endAt }) => ({
      id: promotionId,
      promotionCampaign: {
        id: promotionId,
        promotionCampaignId: promotionId,
        promotionCampaignType: type,
        promotionCampaignStartTime: startAt,
        promotionCampaignEndTime: endAt,
      },
      promotionRule: { promotionCampaignType: type },
      promotionCampaignTag: tag,
      promotionCampaignCalculateRule: termsNow[type],
      bindCampaignItemRule: 'ON_CATEGORY',
      sku: { item: { id: found.item.id, itemName: found.item.name } },
    }))
})

const skuRecord = ({ id, skuId, shopSkuId, enabled, attributes }: Sku) => {
  const status = enabled ? 'ENABLED' : 'DISABLED'
  return { id, skuId, shopSkuId, status, skuStatusDict: status, attributes, sku: { id: skuId, attributes } }
}

/** Attributes with their values, in the order in which the SKUs first use them. Values with a different look have a picture. */
function attributeRows({ skus }: Item) {
  const all = skus.flatMap(({ attributes, image }) => attributes.map(attribute => ({ ...attribute, image, showImage: !!image })))
  const firstOf = (rows: typeof all, name: 'attrKey' | 'attrVal') =>
    rows.filter((row, index) => rows.findIndex(other => other[name] === row[name]) === index)
  return firstOf(all, 'attrKey').map(({ attrKey }) => ({
    attrKey,
    attributes: firstOf(
      all.filter(row => row.attrKey === attrKey),
      'attrVal',
    ),
  }))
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
