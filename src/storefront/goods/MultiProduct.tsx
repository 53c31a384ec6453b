import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { ProductCard } from '@/shared/goods/ProductCard'
import { itemIdOf } from '@/shared/goods/ProductFrame'
import { usePagination } from '@/shared/lists/usePagination'
import { BarTitle } from '../BarTitle'
import type { WidgetProps } from '../designTypes'
import { useEndReached } from '../endReached'
import { type FeedQuery, getFeed, isFeedSource } from './service'

type Config = {
  titleText?: string
  titleColor?: string
  source?: string
  /** Where the source "custom" asks. */
  sourceLink?: string
}
type Filter = Pick<FeedQuery, 'promotionRuleId' | 'shopIds'>

/** Products that go on as long as one scrolls; the promotion list narrows them down to a rule and a shop. */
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
    initArgs: { ...filter, pageSize: 20 },
  })
  useEndReached(feed.loadMore)
  // What moves up while one reads comes again on the next page.
  const products = new Map(feed.rows.map(row => [`${row.shopId}/${itemIdOf(row)}`, row]))
  return (
    <>
      <View style={styles.grid}>
        {[...products].map(([key, row]) => (
          <ProductCard key={key} item={row} nameLines={2} />
        ))}
      </View>
      {feed.listProps.ListFooterComponent}
    </>
  )
}

const styles = createStyle({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 12 },
})
