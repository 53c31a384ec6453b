import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useParams } from '@/shared/page/useParams'
import { useSearch } from './SearchContext'
import { activityTextOf } from './searchArgs'

/** A banner above a campaign's products. */
export function ActivityText() {
  const { formatMessage } = useIntl()
  const { campaignId, optionalParams } = useParams('Search')
  const { isTextOutdated } = useSearch()
  if (!campaignId) return null
  return (
    <Text numberOfLines={1} style={styles.banner}>
      {(!isTextOutdated && activityTextOf(optionalParams)) ||
        formatMessage({
          id: 'member.search.followingProductsMeetRequirements',
          defaultMessage: '以下商品均符合该优惠券要求',
        })}
    </Text>
  )
}

const styles = createStyle({
  banner: {
    height: 40,
    paddingHorizontal: 12,
    lineHeight: 40,
    fontSize: 14,
    color: '$tagYellowColor',
    backgroundColor: 'rgba(254,171,0,0.10)',
  },
})
