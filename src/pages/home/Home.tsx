import { useIntl } from '@/core/intl'
import { PageFrame } from '@/shared/page/PageFrame'
import { DesignPage } from '@/storefront/DesignPage'
import { HomeHeader } from './HomeHeader'

/** Home tab: delivery address and search above the page that was designed in the backend. */
export default function Home() {
  const { formatMessage } = useIntl()
  const title = formatMessage({ id: 'home.common.title', defaultMessage: '首页' })
  return (
    <PageFrame trackTitle={title} forceInset={{ top: 'never', bottom: 'never' }}>
      <HomeHeader />
      <DesignPage path="/index" currentPageName={title} testID="home-design" />
    </PageFrame>
  )
}
