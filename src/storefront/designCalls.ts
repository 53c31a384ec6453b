import type { Call } from '@/core/request'

/** Identifies a design. The pages of a shop belong to the shop, not to the site. */
export type DesignQuery = { host: string; path: string; owner?: string; release: 0 | 1 }

export const designList = (host: string) => callOf('/api/design/page/list', { host })

export const designOf = (query: DesignQuery) =>
  callOf('/api/design/page/design-data', {
    ...query,
    appType: 'mobile',
    parts: query.owner ? '' : JSON.stringify([{ partKey: PART }]),
  })

/** The part that contains the page's content. */
export const PART = 'body'

const callOf = (path: string, data: object): Call => [path, { data, headers: { 'with-wrapper': '1' }, quiet: true }]
