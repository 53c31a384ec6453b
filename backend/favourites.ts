import { id, list, paged, record, reference } from './arguments'
import { findSku } from './item'
import { controller, page, personalRecords, refuse } from './mall'
import { itemRow } from './search'

/** Initial favourites: every n-th item for these accounts. */
const intervals: Partial<Record<string, number>> = { customer: 5, dealer: 23, foreman: 37 }
const favourites = personalRecords('收藏', ({ key }, { items }) =>
  items
    .filter((_, index) => index % (intervals[key] ?? Number.NaN) === 3)
    .flatMap(({ skus: [sku] }) => (sku ? { shopSkuId: sku.shopSkuId } : [])),
)
const name = 'item2b_AppItemFavoriteController'
const relation = { skuShopRelation: reference }

controller(name, 'existBy', relation, ({ skuShopRelation }, caller) => ({
  value: favourites.own(caller).some(({ shopSkuId }) => shopSkuId === skuShopRelation.id),
}))

controller(name, 'create', relation, ({ skuShopRelation }, caller) => {
  const { shopSkuId } = findSku(caller.world, skuShopRelation.id)?.sku ?? refuse('商品不存在')
  if (!favourites.own(caller).some(known => known.shopSkuId === shopSkuId)) favourites.add(caller, { shopSkuId })
  return true
})

/** The item page sends the SKU, the favourites page the records. */
const unwanted = list(record({ id: id.optional(), skuShopRelation: reference.optional() }))

controller(name, 'delete', unwanted, (records, caller) => {
  const isUnwanted = (known: { id: number; shopSkuId: number }) =>
    records.some(wanted => wanted.id === known.id || wanted.skuShopRelation?.id === known.shopSkuId)
  const ids = favourites.own(caller).filter(isUnwanted)
  return favourites.remove(caller, ...ids.map(known => known.id))
})

controller(name, 'paging', paged(), (query, caller) => {
  const newestFirst = favourites.own(caller).toReversed()
  const rows = newestFirst.flatMap(favourite => {
    const found = findSku(caller.world, favourite.shopSkuId)
    if (!found) return []
    const { lowPrc, mainImage, itemName, shopId, shopName } = itemRow(found.item, caller)
    const { attributes } = found.sku
    return {
      id: favourite.id,
      item: { id: found.item.id, mainImage },
      shop: { id: shopId, shopName },
      sku: { id: found.sku.id, name: itemName, image: mainImage, lowPrc, attributes },
    }
  })
  return page(rows, query)
})
