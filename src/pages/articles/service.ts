import { anyOf, equals, flow, func, listOf, type Paged, type PageQuery, pagedQuery } from '@/core/operations'
import type { Id } from '@/core/pages'

/** Common shape for all kinds of content. */
export type ArticleDetail = { title?: string; createdAt?: number; content?: string; fileList?: ArticleAttachment[] }
export type ArticleAttachment = { name?: string; url?: string; type?: string }

export const getArticle = (articleId: Id) => flow<ArticleDetail>('cms2b_QueryCmsMiscArticleDetailFlow', { id: equals(articleId) })

/** A text with files: agreements, rules, and entries of the content centre. */
export async function getContent(id: Id): Promise<ArticleDetail | undefined> {
  const answer = await func<{
    title?: string
    createdAt?: number
    detail?: string
    attachment?: { files?: ArticleAttachment[] }
  }>('cms2b_AnonymousQueryArticleFunc', { id })
  if (!answer) return undefined
  const { title, createdAt, detail, attachment } = answer
  return { title, createdAt, content: detail, fileList: attachment?.files ?? [] }
}

export type VideoRecord = { title?: string; video?: { files?: { url: string }[] } }
export const getVideoContent = (id: Id) => func<VideoRecord>('cms2b_AnonymousQueryCmsVideosBOFunc', { id })

// The article centre

export type ArticleCategory = { id: number; name: string }
export const getArticleCategory = () =>
  flow<ArticleCategory[]>('cms2b_ListFirstLevelCmsMiscArticleCategoryFlow', pagedQuery({ pageSize: 999 })).then(listOf)

export type ArticleListItem = { id: number; title: string; headImageUrl?: string; createdAt?: number }
type ArticleQuery = PageQuery & { categoryIds: readonly number[]; title?: string }

export const getArticleList = ({ categoryIds, title, ...page }: ArticleQuery) =>
  flow<Paged<ArticleListItem>>(
    'cms2b_ListCmsMiscArticleNoConsiderParentCategoryFlow',
    pagedQuery({
      ...page,
      category: { id: anyOf(...categoryIds.map(String)) },
      status: equals('PUBLISHED'),
      ...(title && { title: equals(title) }),
    }),
  )

// The content centre and the latest releases

export type ContentEntry = { id: number; title?: string; type?: string }
type SubColumn = { id: number; name: string; articleList?: ContentEntry[]; cmsVideosBOList?: ContentEntry[] }
export type ContentColumn = { id: number; name: string; childList?: SubColumn[] }

export const getContentSecondCategory = (id: Id) =>
  func<ContentColumn[]>('cms2b_AnonymousQueryColumnListBySortFunc', { id }).then(listOf)

export type ReleaseSku = {
  skuCode?: string
  name?: string
  outerCode?: string
  outerId?: Id
  item?: { itemName?: string; itemCode?: string }
  serialCode?: string
  specification?: string
  saleUnit?: { unitName?: string }
  salePrcUnit?: { unitName?: string }
}
export type ReleaseRecord = {
  id: number
  name: string
  picture?: string
  articleBOList?: ContentEntry[]
  publishBOList?: { id: number; name?: string }[]
  skuBOList?: ReleaseSku[]
  wallpaperBOList?: { wallpaper: string }[]
}

export const getContentNews = () => func<ReleaseRecord[]>('cms2b_AnonymousQueryPublishBOFunc', {}).then(listOf)
