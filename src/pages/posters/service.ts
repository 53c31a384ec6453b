import { equals, func, type Paged, type PageQuery, pagedQuery, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'

// Ready-made pictures for advertising the mall.

export type PosterType = { id: number; posterTypeName: string }
export const getPosterTypes = async () => rowsOf(await func<Paged<PosterType>>('wecom_PagingWeComPosterTypeFunc', {}))

export type Poster = { id: number; posterUrl?: string }
type PosterQuery = PageQuery & { keyword?: string; typeId?: number }
export const getPosters = ({ keyword, typeId, ...page }: PosterQuery) =>
  func<Paged<Poster>>(
    'wecom_PagingWeComPosterFunc',
    pagedQuery({
      ...page,
      posterStatus: equals('ENABLED'),
      ...(keyword && { shareContent: equals(keyword) }),
      ...(typeId && { weComPosterType: { id: equals(typeId) } }),
    }),
  )

export type PosterDetail = { posterUrl?: string; shareContent?: string }
export const getPoster = async (id: Id) => (await func<PosterDetail>('wecom_QueryWeComPosterDetailFunc', { id })) ?? {}
