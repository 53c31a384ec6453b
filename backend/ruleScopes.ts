import type { Caller } from './mall'
import type { Item } from './world/goods'
import { warehouses } from './world/shops'
import type { World } from './world/world'

// Scopes shared by promotion and rebate rules: target groups and goods.

export type ScopeKind = 'ON_PART_SKU' | 'ON_CATEGORY' | 'ON_TAG' | 'ON_SINGLE_SKU'

export const categoryOf = (world: World, { categoryId }: Item) => ({
  categoryCode: String(categoryId),
  categoryDscp:
    world.categories
      .flatMap(({ children }) => children)
      .flatMap(({ children }) => children)
      .find(({ id }) => id === categoryId)?.name ?? '其他',
})

/** The same goods by name, by category and by tag. */
export const scopesOf = (world: World, items: Item[]) => ({
  skuList: items.map(item => ({
    name: item.name,
    skuCode: String(item.skus[0]?.skuId),
    outerCode: `WL${item.skus[0]?.skuId}`,
    outerName: `${item.name}（${item.brand}）`,
    category: categoryOf(world, item),
  })),
  categoryList: [...new Map(items.map(item => [item.categoryId, categoryOf(world, item)])).values()],
  tagList: [
    { scopeCode: 'BQ01', scopeName: '工程热销' },
    { scopeCode: 'BQ07', scopeName: '环保优选' },
  ],
})

/** Some goods of the same categories that a rule excludes. */
export const excludedItems = (world: World, covered: Item[]) => {
  const categories = new Set(covered.map(({ categoryId }) => categoryId))
  return world.items.filter(item => categories.has(item.categoryId) && !covered.includes(item)).slice(0, 2)
}

/** Places where a rule applies: everywhere, or only some. */
export const placesOf = ({ world }: Caller, isEverywhere: boolean) => ({
  shops: world.shops.slice(0, isEverywhere ? 3 : 1).map(({ shopName }) => ({ shopName })),
  storehouses: warehouses.slice(0, isEverywhere ? 4 : 2).map(({ saleStockName }) => ({ storehouseName: saleStockName })),
  deliveryWays: isEverywhere ? ['PS_BIG_CAR', 'PS_SMALL_CAR', 'SELF'] : ['PS_BIG_CAR'],
  areaType: isEverywhere ? 'NATIONWIDE' : 'ASSIGN',
  areas: isEverywhere ? [] : [{ districtName: '北京市' }, { districtName: '天津市' }, { districtName: '石家庄市' }],
  customerGroupType: isEverywhere ? 'ALL' : 'ASSIGN',
  customerGroups: isEverywhere ? [] : [{ name: '华北大区' }, { name: '京津冀办事处' }],
})

export const dealers = ['津门恒达建材有限公司', '石家庄同创装饰材料商行', '唐山市路北区鑫源建筑装饰工程材料销售有限公司']
export const matches = (name: string, part = '') => name.includes(part)
