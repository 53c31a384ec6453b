import { flow, func, type PageQuery, page, refuse } from './mall'
import { articleHtml, articles, videos } from './world/articles'

/** The editors' categories; rules and agreements are only reached by their links. */
const categories = ['选材知识', '施工指南', '平台公告'].map((name, index) => ({ id: 91 + index, name }))
const film = '/pictures/film.mp4'
const day = 86400000

const find = (id: number | string) => articles.find(article => article.id === Number(id)) ?? refuse('文章不存在或已下线')
const publishedAt = (openedAt: number, id: number) => openedAt - (id % 50) * day

flow('cms2b_QueryCmsMiscArticleDetailFlow', ({ id }: { id: { value: number | string } }, { world }) => {
  const article = find(id.value)
  return { title: article.title, createdAt: publishedAt(world.openedAt, article.id), content: articleHtml(article) }
})

func('cms2b_AnonymousQueryArticleFunc', ({ id }: { id: number | string }, { world }) => {
  const article = find(id)
  const { title, attachment } = article
  const files = attachment ? [{ name: `${title}.svg`, url: attachment, type: 'image/svg+xml' }] : []
  return { title, createdAt: publishedAt(world.openedAt, article.id), detail: articleHtml(article), attachment: { files } }
})

func('cms2b_AnonymousQueryCmsVideosBOFunc', ({ id }: { id: number | string }) => {
  const { title } = videos.find(video => video.id === Number(id)) ?? refuse('视频不存在或已下线')
  return { title, video: { files: [{ url: film }] } }
})

flow('cms2b_ListFirstLevelCmsMiscArticleCategoryFlow', () => categories)

type ArticleQuery = PageQuery & { category?: { id: { values: (number | string)[] } }; title?: { value: string } }

flow('cms2b_ListCmsMiscArticleNoConsiderParentCategoryFlow', (query: ArticleQuery, { world }) => {
  const asked = query.category?.id.values.map(Number)
  const names = categories.filter(({ id }) => !asked || asked.includes(id)).map(({ name }) => name)
  const rows = articles
    .filter(({ category, title }) => names.includes(category) && title.includes(query.title?.value ?? ''))
    .map(({ id, title, attachment }) => ({ id, title, headImageUrl: attachment, createdAt: publishedAt(world.openedAt, id) }))
  return page(rows, query)
})

func('cms2b_AnonymousQuerySortBOListFunc', () => [
  { id: 81, name: '装修课堂' },
  { id: 82, name: '平台公告' },
])

func('cms2b_AnonymousQueryColumnListBySortFunc', ({ id }: { id: number | string }) => {
  const columns = Number(id) === 82 ? categories.slice(2) : categories.slice(0, 2)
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

func('cms2b_AnonymousQueryPublishBOFunc', (_, { world }) =>
  ['岩板系列', '微水泥系列', '静音门窗系列'].map((name, index) => ({
    id: 71 + index,
    name,
    picture: `/pictures/banner/${['fresh', 'renew', 'doors'][index]}.svg`,
    articleBOList: articles
      .filter(({ category }) => category === '平台公告')
      .map(({ id, title }) => ({ id, title, type: 'text' })),
    // The last was taken off the list after others had been linked to it.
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
