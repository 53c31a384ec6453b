import { controller, type Paged, type PageQuery, pagedQuery } from '@/core/operations'

export type FavouriteSku = {
  id: number
  item?: { id?: number; mainImage?: string }
  shop?: { id?: number; shopName?: string }
  sku?: { name?: string; attributes?: { attrVal?: string }[] }
}

const name = 'item2b_AppItemFavoriteController'

export const getUserCollection = (query: PageQuery) =>
  controller<Paged<FavouriteSku>>(name, 'paging', pagedQuery(query, undefined, fields))

export const deleteCollection = (id: number) => controller(name, 'delete', { id })

const fields = [
  'id',
  { name: 'item', fields: ['id', 'mainImage'] },
  { name: 'shop', fields: ['id', 'shopName'] },
  { name: 'sku', fields: ['id', 'name', 'image', 'lowPrc', 'attributes'] },
]
