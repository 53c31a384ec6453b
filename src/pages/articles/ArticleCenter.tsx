import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { SearchFilterBar } from '@/shared/lists/SearchFilterBar'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { cdnPath } from '@/vocabulary/pictures'
import { type ArticleCategory, type ArticleListItem, getArticleCategory, getArticleList } from './service'

/** The published articles by category, optionally filtered by a keyword in the title. */
export default function ArticleCenter() {
  const { formatMessage } = useIntl()
  const { keyword } = useParams('SearchArticles')
  const categories = useRecord({ getData: getArticleCategory })
  const nothing = formatMessage({ id: 'design.rankingList.temporarilyNoData', defaultMessage: '暂无数据' })
  return (
    <PageWrapper
      title={
        keyword
          ? formatMessage({ id: 'user.articleCenter.articleSearchResult', defaultMessage: '文章搜索结果' })
          : formatMessage({ id: 'user.articleCenter.articleCenter', defaultMessage: '文章中心' })
      }
    >
      <Answer of={categories} emptyLabel={nothing}>
        {all => <Articles categories={all} keyword={keyword} emptyLabel={nothing} />}
      </Answer>
    </PageWrapper>
  )
}

type Props = { categories: readonly ArticleCategory[]; keyword?: string; emptyLabel: string }

function Articles({ categories, keyword, emptyLabel }: Props) {
  const { formatMessage } = useIntl()
  const [tab, setTab] = useState('all')
  const searched = categories.filter(({ id }) => keyword || tab === 'all' || String(id) === tab)
  return (
    <>
      {!keyword && categories.length > 1 && (
        <KeyTabs
          tabs={[{ key: 'all', title: '全部' }, ...categories.map(({ id, name }) => ({ key: String(id), title: name }))]}
          value={tab}
          onChange={setTab}
        />
      )}
      {!keyword && (
        <SearchFilterBar
          search={{
            hint: '请输入文章标题',
            history: 'article-search-his',
            run: word => word && NavigationService.navigate('SearchArticles', { keyword: word }),
          }}
        />
      )}
      <PagedList
        hasPictures
        getData={getArticleList}
        query={{ categoryIds: searched.map(({ id }) => id) }}
        filter={{ title: keyword }}
        renderItem={article => <ArticleRow article={article} />}
        emptyLabel={emptyLabel}
        nothingFound={emptyLabel}
        endText={formatMessage({ id: 'order.manage.noMore', defaultMessage: '没有更多了...' })}
      />
    </>
  )
}

const ArticleRow = ({ article: { id, title, createdAt, headImageUrl } }: { article: ArticleListItem }) => (
  <Pressable
    accessibilityRole="link"
    style={styles.row}
    onPress={() => NavigationService.navigate('Article', { articleId: id, buttons: false })}
  >
    <View style={styles.column}>
      <Text numberOfLines={2} style={texts.body}>
        {title}
      </Text>
      <Text style={texts.note}>{formatDate(createdAt, 'day')}</Text>
    </View>
    {headImageUrl ? (
      <CommonImage
        source={{ uri: cdnPath({ src: headImageUrl, width: 96, height: 72 }) }}
        resizeMode="cover"
        style={styles.picture}
      />
    ) : (
      <View style={styles.picture} />
    )}
  </Pressable>
)

const styles = createStyle({
  row: {
    flexDirection: 'row',
    gap: 12,
    marginTop: 8,
    padding: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  column: { flex: 1, height: 72, justifyContent: 'space-between' },
  picture: { width: 96, height: 72, borderRadius: '$radius_sm' },
})
