import { requireContent } from '@/core/operations'
import { request } from '@/core/request'
import { addressSynced } from '@/shared/addresses/deliveryPlace'
import { type DesignQuery, designList, designOf, PART } from './designCalls'
import type { DesignNode, DesignPageData, DesignPart } from './designTypes'

/** A page in the design service's list. `path` may contain parameters ("/brand/:id"). */
export type DesignPageRecord = { path: string; isIndex?: boolean }

export async function getDesignPages(host: string) {
  const pages = await request<DesignPageRecord[]>(...designList(host))
  return (pages ?? []).filter(({ path }) => path)
}

/** Designs include product prices, so the backend must know the delivery address first. */
export async function getDesignData(query: DesignQuery) {
  await addressSynced()
  const answer = requireContent(await request<DesignAnswer>(...designOf(query)))
  return formatDesignData(answer, query.owner ? [PART] : undefined)
}

/** The query for a page; undefined if neither the site nor a shop has a page at this path. */
export function queryFor(
  path: string,
  search: string,
  { host, pages }: { host: string; pages: DesignPageRecord[] },
  preview = false,
): DesignQuery | undefined {
  const release = preview ? 0 : 1
  const owner = SHOP_PAGE.exec(path)?.[1]
  const record = pages.find(page => matches(page.path, path) || (path === '/' && page.isIndex))
  if (record) return { host, path: (record.isIndex ? record.path : path) + search, release }
  return owner ? { host, path, owner, release } : undefined
}

type DesignAnswer = Omit<DesignPageData, 'designData'> & {
  /** The nodes of each part as JSON. */
  designData: Record<string, string | undefined>
}

export function formatDesignData(answer: DesignAnswer, keys = Object.keys(answer.designData)): DesignPageData {
  const designData = keys.flatMap((key): DesignPart[] => {
    const text = answer.designData[key]
    if (!text) return []
    const nodes: DesignNode[] = JSON.parse(text)
    const inside = new Set(nodes.flatMap(({ childIds = [] }) => childIds))
    const map = Object.fromEntries(nodes.map(node => [node.id, node]))
    return [{ key, map, root: nodes.find(({ id }) => !inside.has(id)) }]
  })
  return { ...answer, designData, serviceData: answer.serviceData ?? {} }
}

const SHOP_PAGE = /^\/shops\/([^/]+)\//

/** ":name" matches one path segment, "(.*)?" any remainder. */
function matches(pattern: string, path: string) {
  if (pattern === path) return true
  if (!/[:(]/.test(pattern)) return false
  const source = pattern
    .split(/(:\w+|\(\.\*\)\??)/)
    .map((piece, index) => (index % 2 ? (piece.startsWith(':') ? '[^/]+' : '.*') : piece.replace(/[^\w/]/g, '\\$&')))
  return new RegExp(`^${source.join('')}$`).test(path)
}
