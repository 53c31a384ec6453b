import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { ProductCard } from '@/shared/goods/ProductCard'
import { itemIdOf } from '@/shared/goods/ProductFrame'
import { usePagination } from '@/shared/lists/usePagination'
import { BarTitle } from '../BarTitle'
import type { WidgetProps } from '../designTypes'
import { usePageScroll } from '../usePageScroll'
import { VirtualSection } from '../VirtualSection'
import { type FeedQuery, getFeed, isFeedSource, type ProductRow } from './service'

type Config = {
  titleText?: string
  titleColor?: string
  source?: string
  /** The address for the source "custom". */
  sourceLink?: string
}
type Filter = Pick<FeedQuery, 'promotionRuleId' | 'shopIds'>

/** An endless list of products. The promotion page filters it by rule and shop. */
export default function MultiProduct({ designContext, ...filter }: Pick<WidgetProps<Config>, 'designContext'> & Filter) {
  const { promotionRuleId, shopIds } = filter
  const { titleText, titleColor, source = '', sourceLink = '' } = designContext
  if (!isFeedSource(source)) return null
  return (
    <View>
      <BarTitle text={titleText} color={titleColor} />
      <Feed
        key={[source, sourceLink, promotionRuleId, shopIds].join()}
        source={source}
        link={sourceLink}
        filter={{ promotionRuleId, shopIds }}
      />
    </View>
  )
}

function Feed({ source, link, filter }: { source: string; link: string; filter: Filter }) {
  const feed = usePagination({
    getData: (query: FeedQuery) => getFeed(source, link, query),
    initArgs: { ...filter, pageSize: BATCH_SIZE },
    keyOf,
  })
  usePageScroll('end', feed.loadMore)
  const starts = Array.from({ length: Math.ceil(feed.rows.length / BATCH_SIZE) }, (_, index) => index * BATCH_SIZE)
  return (
    <>
      {starts.map(start => (
        <VirtualSection key={start}>
          <View style={styles.grid}>
            {feed.rows.slice(start, start + BATCH_SIZE).map(row => (
              <ProductCard key={keyOf(row)} item={row} nameLines={2} />
            ))}
          </View>
        </VirtualSection>
      ))}
      {feed.listProps.ListFooterComponent}
    </>
  )
}

const keyOf = (row: ProductRow) => `${row.shopId}/${itemIdOf(row)}`

/** The number of products that are loaded and unmounted together: ten rows of two. */
const BATCH_SIZE = 20

const styles = createStyle({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 12, paddingBottom: 8 },
})
