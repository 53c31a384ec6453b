import { useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { useUser } from '@/core/session'
import { Box } from '@/kit/Box'
import { Drawing } from '@/kit/Drawing'
import { firstIcons } from '@/kit/icons/firstIcons'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { SearchPill } from '@/shared/lists/SearchPill'
import { districtText } from '@/vocabulary/addresses'
import { SearchTypeSwitch } from './SearchTypeSwitch'
import type { SearchType } from './searchTypes'

/** Delivery address and search field. */
export function HomeHeader() {
  const { formatMessage } = useIntl()
  const user = useUser()
  const { deliveryAddress } = useCommonData()
  const { top } = useInsets()
  const [searchType, setSearchType] = useState<SearchType>('product')

  const openAddresses = () => {
    if (user) NavigationService.navigate('SelectAddress', { selectedId: deliveryAddress?.id })
    else if (user === null) NavigationService.navigate('Login')
  }
  const search = () => {
    if (user && deliveryAddress === null) return NavigationService.navigate('SelectAddress', { firstAdd: true })
    NavigationService.navigate('SearchPop', { from: '首页', itemSearchSortDict: searchType === 'shop' ? 'shop' : undefined })
  }

  return (
    <Box style={[styles.header, { paddingTop: top }]}>
      <Pressable style={styles.address} onPress={openAddresses}>
        <Drawing shapes={pin} size={18} color={themes.$primaryColor} />
        <Text numberOfLines={1} style={styles.addressText}>
          {districtText(deliveryAddress?.districtList) ||
            (user === null
              ? formatMessage({ id: 'common.address.selectAddress', defaultMessage: '北京市东城区' })
              : user && '请选择地址')}
        </Text>
        <Drawing shapes={firstIcons.right} size={14} color={themes.$colorIconAssist} />
      </Pressable>
      <Box style={styles.row}>
        <SearchPill onPress={search}>
          <SearchTypeSwitch type={searchType} onChange={setSearchType} menuTop={top + 82} />
        </SearchPill>
        {user && (
          <Pressable label="消息" style={styles.messages} onPress={() => NavigationService.navigate('MessageCenter')}>
            <Drawing shapes={message} size={24} color={themes.$colorText} />
          </Pressable>
        )}
      </Box>
    </Box>
  )
}

const pin = [
  {
    d: 'M9 11a3 3 0 1 0 6 0a3 3 0 0 0 -6 0M17.657 16.657l-4.243 4.243a2 2 0 0 1 -2.827 0l-4.244 -4.243a8 8 0 1 1 11.314 0',
    color: '#6E6E6E',
  },
]
const message = [
  {
    d: 'M12 11v.01M8 11v.01M16 11v.01M18 4a3 3 0 0 1 3 3v8a3 3 0 0 1 -3 3h-5l-5 3v-3h-2a3 3 0 0 1 -3 -3v-8a3 3 0 0 1 3 -3l12 0',
    color: '#6E6E6E',
  },
]

const styles = createStyle({
  header: { paddingHorizontal: 12, backgroundColor: '$white' },
  address: { height: 40, flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', maxWidth: '100%' },
  addressText: { flexShrink: 1, marginHorizontal: 4, fontSize: 14, fontWeight: '600', color: '$colorText' },
  row: { height: 48, flexDirection: 'row', alignItems: 'center', paddingBottom: 10 },
  messages: { width: 44, height: 44, marginRight: -10, alignItems: 'center', justifyContent: 'center' },
})
