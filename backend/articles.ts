import { anyOf, id, one, oneOf, paged, record, text } from './arguments'
import { flow, func, page, refuse } from './mall'
import { articleHtml, articles, videos } from './world/articles'

/** Categories of the article centre. Rules and agreements are not listed. */
const categories = ['选材知识', '施工指南', '平台公告'].map((name, index) => ({ id: 91 + index, name }))
const film = '/pictures/film.mp4'
const day = 86400000

const find = (key: number) => articles.find(article => article.id === key) ?? refuse('文章不存在或已下线')
const publishedAt = (openedAt: number, key: number) => openedAt - (key % 50) * day

flow('cms2b_QueryCmsMiscArticleDetailFlow', { id: one(id) }, (asked, { world }) => {
  const article = find(asked.id)
  return { title: article.title, createdAt: publishedAt(world.openedAt, article.id), content: articleHtml(article) }
})

func('cms2b_AnonymousQueryArticleFunc', { id }, (asked, { world }) => {
  const article = find(asked.id)
  const { title, attachment } = article
  const files = attachment ? [{ name: `${title}.svg`, url: attachment, type: 'image/svg+xml' }] : []
  return { title, createdAt: publishedAt(world.openedAt, article.id), detail: articleHtml(article), attachment: { files } }
})

func('cms2b_AnonymousQueryCmsVideosBOFunc', { id }, asked => {
  const { title } = videos.find(video => video.id === asked.id) ?? refuse('视频不存在或已下线')
  return { title, video: { files: [{ url: film }] } }
})

flow('cms2b_ListFirstLevelCmsMiscArticleCategoryFlow', paged(), () => categories)

const conditions = {
  category: record({ id: anyOf(id) }),
  status: one(oneOf('PUBLISHED')),
  title: one(text).optional(),
}

flow('cms2b_ListCmsMiscArticleNoConsiderParentCategoryFlow', paged(conditions), (query, { world }) => {
  const names = categories.filter(category => query.category.id.includes(category.id)).map(({ name }) => name)
  const rows = articles
    .filter(({ category, title }) => names.includes(category) && title.includes(query.title ?? ''))
    .map(({ id: key, title, attachment }) => ({
      id: key,
      title,
      headImageUrl: attachment,
      createdAt: publishedAt(world.openedAt, key),
    }))
  return page(rows, query)
})

func('cms2b_AnonymousQuerySortBOListFunc', {}, () => [
  { id: 81, name: '装修课堂' },
  { id: 82, name: '平台公告' },
])

func('cms2b_AnonymousQueryColumnListBySortFunc', { id }, asked => {
  const columns = asked.id === 82 ? categories.slice(2) : categories.slice(0, 2)
  return columns.map(column => ({
    ...column,
    childList: ['精选', '全部'].map((name, index) => ({
      id: column.id * 10 + index,
      name,
      articleList: articles
        .filter(({ category }) => category === column.name)
        .slice(0, index ? undefined : 2)
        .map(({ id: articleId, title }) => ({ id: articleId, title, type: 'text' })),
      cmsVideosBOList: column.id === 91 ? videos : [],
    })),
  }))
})

func('cms2b_AnonymousQueryPublishBOFunc', {}, (_, { world }) =>
  ['岩板系列', '微水泥系列', '静音门窗系列'].map((name, index) => ({
    id: 71 + index,
    name,
    picture: `/pictures/banner/${['fresh', 'renew', 'doors'][index]}.svg`,
    articleBOList: articles
      .filter(({ category }) => category === '平台公告')
      .map(article => ({ id: article.id, title: article.title, type: 'text' })),
    // The last one is no longer listed, but others still link to it.
    publishBOList: [
      { id: 71 + ((index + 1) % 3), name: '相关系列' },
      { id: 79, name: '往期系列' },
    ],
    skuBOList: world.items.slice(index * 60, index * 60 + 4).map(item => ({
      skuCode: `SKU${item.skus[0]?.id}`,
      name: item.name,
      outerCode: `W${item.id}`,
      outerId: item.id,
      item: { itemName: item.name, itemCode: `M${item.id}` },
      serialCode: `S${item.id}`,
      specification: item.skus[0]?.attributes.map(({ attrVal }) => attrVal).join(' '),
      saleUnit: item.saleUnit,
      salePrcUnit: item.saleUnit,
    })),
    wallpaperBOList: ['boards', 'water', 'renew'].map(picture => ({ wallpaper: `/pictures/banner/${picture}.svg` })),
  })),
)
