export type SearchType = 'shop' | 'product'

export const searchTypes: Record<SearchType, string> = { shop: '店铺', product: '商品' }
