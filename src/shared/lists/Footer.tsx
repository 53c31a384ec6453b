import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Retry } from '@/shared/page/Retry'

type Props = {
  loading: boolean
  hasMore: boolean
  endText?: string
  /** Set if the last page failed to load. */
  onRetry?: () => void
}

/** The status line below a paginated list: loading, more available, failed, or end. */
export function Footer({ loading, hasMore, endText, onRetry }: Props) {
  const { formatMessage } = useIntl()
  if (onRetry && !loading) {
    return <Retry onPress={onRetry} style={[styles.text, styles.retry]} />
  }
  const message = loading
    ? { id: 'common.list.loading', defaultMessage: '正在加载...' }
    : hasMore
      ? { id: 'common.list.scrollForMore', defaultMessage: '上拉加载更多' }
      : { id: 'common.list.noMore', defaultMessage: '没有更多啦！' }
  return (
    <Text style={styles.text} accessibilityLiveRegion="polite">
      {!loading && !hasMore && endText ? endText : formatMessage(message)}
    </Text>
  )
}

const styles = createStyle({
  text: { paddingTop: 12, paddingBottom: 12, fontSize: 12, lineHeight: 18, textAlign: 'center', color: '$colorTextNote' },
  retry: { color: '$primaryColor' },
})
