import { useState } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'
import { SearchPill } from '@/shared/lists/SearchPill'
import { MoreSheet } from '@/shared/page/MoreSheet'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useSearch } from './SearchContext'

/** The header of the results with the keyword, which opens the search page. */
export function SearchHeader() {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const { searchCommonWords } = useCommonData()
  const { args, mode } = useSearch()
  const [isMoreOpen, setMoreOpen] = useState(false)
  const keyword = args.keyword || searchCommonWords?.defaultWord

  const openSearchPage = () => {
    const { shopId, campaignId, itemSearchSortDict } = args
    const isDistribution = mode === 'distribution' || undefined
    NavigationService.push('SearchPop', { keyword, shopId, isDistribution, campaignId, itemSearchSortDict })
  }

  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <IconButton
        type="left"
        label={formatMessage({ id: 'common.header.back', defaultMessage: '返回' })}
        onPress={() => NavigationService.pop()}
      />
      <SearchPill text={keyword} onPress={openSearchPage} />
      <IconButton
        type="shopping-cart"
        label={formatMessage({ id: 'common.viewMoreModal.cartBtn', defaultMessage: '购物车' })}
        onPress={() => NavigationService.navigate('Cart')}
      />
      <IconButton
        type="more"
        label={formatMessage({ id: 'common.viewMoreModal.viewMore', defaultMessage: '更多' })}
        onPress={() => setMoreOpen(true)}
      />
      <MoreSheet visible={isMoreOpen} btns={['home', 'cart', 'collect']} onClose={() => setMoreOpen(false)} />
    </View>
  )
}

const IconButton = ({ type, label, onPress }: { type: IconName; label: string; onPress: () => void }) => (
  <Pressable label={label} style={styles.button} onPress={onPress}>
    <Icon type={type} size={24} style={styles.icon} />
  </Pressable>
)

const styles = createStyle({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4, backgroundColor: '$white' },
  button: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { color: '$colorIconBase' },
})
