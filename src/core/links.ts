import { formatUrl } from './formatUrl'

/**
 * Where a link leads. Links come from strangers too (scanned codes, messages, banners), so whoever opens one asks here.
 * - own: a page of this client; `path` holds its path and query, still percent-encoded
 * - foreign: a page of another site, for the in-app web page
 * - unreadable: anything else, such as another scheme ("javascript:", "file:") or a broken percent-escape
 */
export type Link = { kind: 'own'; path: string } | { kind: 'foreign'; url: string } | { kind: 'unreadable' }

/** Judges a link by its parsed host; `host` is the mall's own (`host` of the environment). */
export function readLink(text: string, host: string): Link {
  if (isWebAddress(text) && formatUrl(text).hostname.toLowerCase() !== host.toLowerCase()) {
    return { kind: 'foreign', url: text.startsWith('//') ? `https:${text}` : text }
  }
  const { hostname, url } = formatUrl(text)
  return (hostname || text.startsWith('/')) && isDecodable(url) ? { kind: 'own', path: url } : { kind: 'unreadable' }
}

/** Whether a text is an address that a web page may be opened with. Every other scheme is refused. */
export const isWebAddress = (text: string) => /^(https?:)?\/\/[^/\\?#]/i.test(text)

function isDecodable(text: string) {
  try {
    decodeURIComponent(text)
    return true
  } catch {
    return false
  }
}
