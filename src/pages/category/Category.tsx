import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'
import { SearchPill } from '@/shared/lists/SearchPill'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { DesignPage } from '@/storefront/DesignPage'

/** Category tab: the mall's categories below a search field. */
export default function Category() {
  const { formatMessage } = useIntl()
  const title = formatMessage({ id: 'common.category.headTitle', defaultMessage: '分类' })
  const { top } = useInsets()
  return (
    <PageWrapper trackTitle={title} forceInset={{ top: 'never', bottom: 'never' }}>
      <View style={[styles.header, { paddingTop: top + 12 }]}>
        <SearchPill onPress={() => NavigationService.navigate('SearchPop', { from: '分类页' })} />
      </View>
      <DesignPage path="/category" currentPageName={title} />
    </PageWrapper>
  )
}

const styles = createStyle({
  header: { flexDirection: 'row', paddingHorizontal: 12, paddingBottom: 12, backgroundColor: '$white' },
})
