import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { useInsets } from '@/kit/useInsets'
import { confirm } from '@/shared/dialogs/dialogs'
import { RecentWords } from '@/shared/lists/RecentWords'
import { SearchBar } from '@/shared/lists/SearchBar'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { addToSearchHistory, clearSearchHistory } from './searchHistory'
import { useSuggestions } from './useSuggestions'

/** Search input with suggestions and recent searches. */
export default function SearchPop() {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const params = useParams('SearchPop')
  const { searchCommonWords, searchHistory } = useCommonData()
  const [typed, setTyped] = useState<string>()
  // Suggestions are products of the whole mall, which do not help inside a shop or when searching for shops.
  const isForGoods = !params.shopId && params.itemSearchSortDict !== 'shop'
  const suggestions = useSuggestions(isForGoods ? typed : undefined)

  const search = (text: string) => {
    const keyword = text.trim() || searchCommonWords?.defaultWord || ''
    const { shopId, from, campaignId, itemSearchSortDict } = params
    const isDistribution = String(params.isDistribution) === 'true'
    const route = shopId ? 'ShopHome' : isDistribution ? 'DistributionSearch' : 'Search'
    const selectKey = shopId ? 'item' : undefined
    NavigationService.replace(route, { keyword, shopId, from, selectKey, campaignId, itemSearchSortDict })
    if (text && keyword) void addToSearchHistory(keyword)
  }

  const clearHistory = async () => {
    const title = formatMessage({ id: 'member.searchPop.whetherToDeleteRecord', defaultMessage: '是否删除记录？' })
    if (!(await confirm(title, undefined, { activeOk: true }))) return
    await clearSearchHistory()
    Toast.success(formatMessage({ id: 'member.searchPop.successfullyClear', defaultMessage: '清除成功' }))
  }

  return (
    <PageWrapper
      trackTitle={formatMessage({ id: 'member.searchPop.trackTitle', defaultMessage: '搜索中间页' })}
      style={styles.page}
    >
      <View style={[styles.header, { paddingTop: top }]}>
        <SearchBar
          autoFocus
          defaultValue={params.keyword}
          placeholder={searchCommonWords?.defaultWord || '请输入'}
          wrapperStyle={styles.bar}
          onChange={setTyped}
          onClear={() => setTyped('')}
          onSubmit={search}
        />
        <Pressable style={styles.cancel} onPress={() => NavigationService.goBack()}>
          <Text style={styles.text}>{formatMessage({ id: 'member.searchPop.cancel', defaultMessage: '取消' })}</Text>
        </Pressable>
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag" contentContainerStyle={styles.content}>
        {suggestions.length > 0 ? (
          suggestions.map(({ itemName, id }) => (
            <Pressable key={`${itemName}_${id}`} style={styles.suggestion} onPress={() => search(itemName)}>
              <Text style={styles.text}>{itemName}</Text>
            </Pressable>
          ))
        ) : (
          <RecentWords
            words={searchHistory ?? []}
            onChoose={search}
            extra={
              <Pressable label="清除最近搜索" style={styles.forget} onPress={clearHistory}>
                <Icon type="delete" size={16} style={styles.forgetIcon} />
              </Pressable>
            }
          />
        )}
      </ScrollView>
    </PageWrapper>
  )
}

const styles = createStyle({
  page: { backgroundColor: '$white' },
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12 },
  bar: { flex: 1, paddingHorizontal: 0, paddingVertical: 5 },
  cancel: { height: 44, justifyContent: 'center', paddingHorizontal: 12 },
  text: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  content: { paddingHorizontal: 12, paddingBottom: 24 },
  suggestion: { paddingVertical: 12, borderBottomWidth: 1, borderColor: '$colorBorder' },
  forget: { width: 44, height: 44, marginRight: -12, paddingRight: 12, alignItems: 'flex-end', justifyContent: 'center' },
  forgetIcon: { color: '$colorTextAssist' },
})
