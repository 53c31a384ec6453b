import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Failed, Notice } from '@/shared/page/Notice'

/** Replaces a designed page that does not exist, or that failed to load (`onRetry`). */
export default function Busy({ onRetry }: { onRetry?: () => void }) {
  const { formatMessage } = useIntl()
  if (onRetry) return <Failed onRetry={onRetry} />
  return (
    <Notice
      text={formatMessage({ id: 'common.busy.content', defaultMessage: '抱歉，您访问的页面不存在' })}
      action={{
        label: formatMessage({ id: 'common.busy.browse', defaultMessage: '随便逛逛' }),
        press: () => NavigationService.navigate('Home'),
      }}
    />
  )
}
