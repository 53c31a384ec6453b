import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { SearchFilterBar } from '@/shared/lists/SearchFilterBar'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { AutoHeightImage } from '@/shared/pictures/AutoHeightImage'
import { useRecord } from '@/shared/reading/useRecord'
import { getPosters, getPosterTypes } from './service'

const t = messagesUnder('common.posters')

/** Posters that everyone can use to advertise the mall. */
export default function Posters() {
  const { formatMessage } = useIntl()
  const { width } = useWindowDimensions()
  const types = useRecord({ getData: getPosterTypes })
  const [type, setType] = useState('')
  const [keyword, setKeyword] = useState('')
  const tabs = (types.data ?? []).map(({ id, posterTypeName }) => ({ key: String(id), title: posterTypeName }))
  return (
    <PageWrapper title={formatMessage(t('title', '海报分享'))}>
      <SearchFilterBar search={{ hint: formatMessage(t('placeholder', '输入关键词搜索海报')), keyword, run: setKeyword }} />
      <KeyTabs tabs={[{ key: '', title: t('allTab', '全部') }, ...tabs]} value={type} onChange={setType} />
      <PagedList
        columns={2}
        getData={getPosters}
        query={{ typeId: Number(type) || undefined, keyword }}
        isOnShow={false}
        renderItem={({ id, posterUrl = '' }) => (
          <Pressable
            label={`海报${id}`}
            accessibilityRole="link"
            style={styles.tile}
            onPress={() => NavigationService.navigate('PostersDetail', { id })}
          >
            <AutoHeightImage width={(width - 32) / 2} uri={posterUrl} />
          </Pressable>
        )}
        emptyLabel={formatMessage(t('noPosters', '暂无海报'))}
      />
    </PageWrapper>
  )
}

const styles = createStyle({
  tile: { alignSelf: 'flex-start', marginTop: 8, borderRadius: '$radius_sm', overflow: 'hidden', backgroundColor: '$white' },
})
