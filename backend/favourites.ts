import { findSku } from './item'
import { controller, type PageQuery, page, records, refuse } from './mall'
import { itemRow } from './search'

type Favourite = { id: number; accountId: number; shopSkuId: number }

/** Newest first, as the list shows them. */
const favourites = records((): Favourite[] => [])
const name = 'item2b_AppItemFavoriteController'

type Relation = { skuShopRelation: { id: number } }

controller(name, 'existBy', ({ skuShopRelation }: Relation, { world, user }) => ({
  value: favourites(world).some(({ accountId, shopSkuId }) => accountId === user.id && shopSkuId === Number(skuShopRelation.id)),
}))

controller(name, 'create', ({ skuShopRelation }: Relation, { world, user }) => {
  const { sku } = findSku(world, skuShopRelation.id) ?? refuse('商品不存在')
  const all = favourites(world)
  if (!all.some(({ accountId, shopSkuId }) => accountId === user.id && shopSkuId === sku.shopSkuId)) {
    all.unshift({ id: world.newId(), accountId: user.id, shopSkuId: sku.shopSkuId })
  }
  return true
})

/** The item page names the variant, the list of favourites the records. */
controller(name, 'delete', (_, { world, user, body }) => {
  const asked: Partial<Relation & { id: number }>[] = Array.isArray(body) ? body : []
  const isAsked = ({ id, shopSkuId }: Favourite) =>
    asked.some(record => Number(record.id) === id || Number(record.skuShopRelation?.id) === shopSkuId)
  const all = favourites(world)
  all.splice(0, all.length, ...all.filter(favourite => favourite.accountId !== user.id || !isAsked(favourite)))
  return true
})

controller(name, 'paging', (query: PageQuery, caller) => {
  const { world, user } = caller
  const rows = favourites(world)
    .filter(({ accountId }) => accountId === user.id)
    .flatMap(({ id, shopSkuId }) => {
      const found = findSku(world, shopSkuId)
      if (!found) return []
      const { lowPrc, mainImage, itemName, shopId, shopName } = itemRow(found.item, caller)
      const { attributes } = found.sku
      return {
        id,
        item: { id: found.item.id, mainImage },
        shop: { id: shopId, shopName },
        sku: { id: found.sku.id, name: itemName, image: mainImage, lowPrc, attributes },
      }
    })
  return page(rows, query)
})
