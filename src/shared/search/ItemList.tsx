import type { ReactElement } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { ProductCard } from '@/shared/goods/ProductCard'
import { ProductHorizontal } from '@/shared/goods/ProductHorizontal'
import { CommonFlatList } from '@/shared/lists/CommonFlatList'
import { ItemNotFound } from '@/shared/page/ItemNotFound'
import { Failed } from '@/shared/page/Notice'
import { isFiltered } from './filters'
import { ResultSkeleton } from './ResultSkeleton'
import { keyOfResult, useSearch } from './SearchContext'
import { ShopCard, ShopHorizontal } from './ShopCard'
import type { SearchRow } from './service'

/** Renders a product for affiliates. */
export type RenderOffer = (row: SearchRow) => ReactElement

export function ItemList({ itemCols, renderOffer }: { itemCols: number; renderOffer?: RenderOffer }) {
  const { formatMessage } = useIntl()
  const { args, mode, rows, listProps, failed, refusal, isSearching, refresh, loadCampaignInfo } = useSearch()
  const isGrid = itemCols === 2

  const renderRow = (row: SearchRow) => {
    if (mode === 'shop') return isGrid ? <ShopCard item={row} /> : <ShopHorizontal item={row} style={styles.row} />
    if (renderOffer) return <View style={styles.row}>{renderOffer(row)}</View>
    const product = { item: row, nameLines: 2, campaignId: args.campaignId, reloadData: loadCampaignInfo }
    return isGrid ? <ProductCard {...product} /> : <ProductHorizontal {...product} wrapStyle={styles.row} />
  }

  const notFound =
    mode === 'shop'
      ? formatMessage({ id: 'member.search.shopNotFound', defaultMessage: '抱歉，该店铺不存在' })
      : isFiltered(args) && '没有符合条件的商品，换个筛选条件试试'
  const emptyComponent = isSearching ? (
    <ResultSkeleton columns={itemCols} />
  ) : failed ? (
    <Failed text={refusal} onRetry={refresh} />
  ) : (
    <ItemNotFound noHeader btnText="返回首页" emptyLabel={notFound || undefined} />
  )
  return (
    <CommonFlatList
      {...listProps}
      loading={false}
      // FlatList cannot change its number of columns.
      key={itemCols}
      numColumns={itemCols}
      columnWrapperStyle={isGrid && styles.columns}
      style={styles.list}
      contentContainerStyle={styles.content}
      keyExtractor={keyOfResult}
      renderItem={({ item }) => renderRow(item)}
      ListEmptyComponent={emptyComponent}
      ListFooterComponent={rows.length ? listProps.ListFooterComponent : null}
    />
  )
}

const styles = createStyle({
  list: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: 12, paddingTop: 8 },
  columns: { gap: 8, marginBottom: 8 },
  row: { marginBottom: 8 },
})
