import { useIntl } from '@/core/intl'
import { PageFrame } from '@/shared/page/PageFrame'
import { DesignPage } from '@/storefront/DesignPage'
import { HomeHeader } from './HomeHeader'

/** The first tab: where to deliver and what to look for, over the page that the mall has designed. */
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
