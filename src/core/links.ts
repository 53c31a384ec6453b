import { formatUrl } from './formatUrl'

/**
 * Where a link leads. Links also come from untrusted sources (scanned codes, messages, banners), so classify them before opening.
 * - own: a page of this app; `path` holds its path and query, still percent-encoded
 * - foreign: a page of another site, for the in-app web page
 * - unreadable: anything else, such as another scheme ("javascript:", "file:") or a broken percent-escape
 */
export type Link = { kind: 'own'; path: string } | { kind: 'foreign'; url: string } | { kind: 'unreadable' }

/** Classifies a link by its parsed host. `host` is the mall's own (`host` of the environment). */
export function readLink(text: string, host: string): Link {
  const address = toWebUrl(text)
  if (address && formatUrl(text).hostname.toLowerCase() !== host.toLowerCase()) return { kind: 'foreign', url: address }
  const { hostname, url } = formatUrl(text)
  return (hostname || text.startsWith('/')) && isDecodable(url) ? { kind: 'own', path: url } : { kind: 'unreadable' }
}

/** The complete URL to open in a web page. Undefined for other schemes and for invalid URLs. */
export function toWebUrl(text: string) {
  if (!/^(https?:)?\/\/[^/\\?#]/i.test(text)) return
  const address = text.startsWith('//') ? `https:${text}` : text
  try {
    return new URL(address) && address
  } catch {
    return
  }
}

function isDecodable(text: string) {
  try {
    decodeURIComponent(text)
    return true
  } catch {
    return false
  }
}
