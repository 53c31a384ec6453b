import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { ProductCard } from '@/shared/goods/ProductCard'
import { itemIdOf } from '@/shared/goods/ProductFrame'
import { usePagination } from '@/shared/lists/usePagination'
import { BarTitle } from '../BarTitle'
import type { WidgetProps } from '../designTypes'
import { Stretch } from '../Stretch'
import { usePageScroll } from '../usePageScroll'
import { type FeedQuery, getFeed, isFeedSource, type ProductRow } from './service'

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
    initArgs: { ...filter, pageSize: STRETCH },
    keyOf,
  })
  usePageScroll('end', feed.loadMore)
  const starts = Array.from({ length: Math.ceil(feed.rows.length / STRETCH) }, (_, index) => index * STRETCH)
  return (
    <>
      {starts.map(start => (
        <Stretch key={start}>
          <View style={styles.grid}>
            {feed.rows.slice(start, start + STRETCH).map(row => (
              <ProductCard key={keyOf(row)} item={row} nameLines={2} />
            ))}
          </View>
        </Stretch>
      ))}
      {feed.listProps.ListFooterComponent}
    </>
  )
}

const keyOf = (row: ProductRow) => `${row.shopId}/${itemIdOf(row)}`

/** Products that are asked for, and let go, together: ten rows of two. */
const STRETCH = 20

const styles = createStyle({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 12, paddingBottom: 8 },
})
