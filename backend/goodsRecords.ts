import { districtChain } from './world/districts'
import type { Item, Sku, Unit } from './world/goods'
import { warehouses } from './world/shops'
import type { World } from './world/world'

// Goods, shops and warehouses as they appear in carts, orders and item pages.

export const skuRecord = (item: Item, sku: Sku) => ({
  skuId: sku.skuId,
  skuName: item.name,
  skuMainImage: sku.image ?? item.mainImage,
  itemId: item.id,
  itemName: item.name,
  itemMainImage: item.mainImage,
  businessTypeDict: businessTypeOf(item),
  attributes: sku.attributes,
  salePrcUnit: item.isWeighed ? kilogram : item.saleUnit,
  saleUnit: item.saleUnit,
})

export const businessTypeOf = ({ isWeighed }: Item) => (isWeighed ? 'WEIGH' : 'NORMAL')

const kilogram: Unit = { id: 99, unitName: 'kg', unitStatus: 'ENABLED', unitRemoval: 1 }

/** Pricing units per sale unit. */
export const pricingFactorOf = ({ isWeighed, measures }: Item) => (isWeighed ? measures.weight : 1)

/** Displayed price in yuan per pricing unit. */
export const unitPrice = (item: Item, yuan: number) => ({ value: Math.round((yuan / pricingFactorOf(item)) * 100) / 100 })

/** The units of an item and their conversion. */
export function unitsOf({ saleUnit, pack, isWeighed, measures }: Item) {
  const conversion = (currentUnit: typeof saleUnit, numerator = 1, denominator = 1) => ({
    id: currentUnit.id,
    currentUnit,
    destUnit: saleUnit,
    numerator,
    denominator,
  })
  return {
    salePrcUnit: isWeighed ? kilogram : saleUnit,
    saleUnit,
    baseUnit: saleUnit,
    unitConvertList: [
      conversion(saleUnit),
      ...(isWeighed ? [conversion(kilogram, 1, measures.weight)] : []),
      ...(pack ? [conversion(pack.unit, pack.numerator, pack.denominator)] : []),
    ],
  }
}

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

export function storehouseOf(id: number) {
  const { address } = storeRecord(id)
  const names = address.districtList.slice(1).map(({ districtName }) => districtName)
  return { id, fullAddress: [...names, address.detailAddress].join('') }
}
