/** The parts of a URL, or of a path with a query string. */
type UrlParts = {
  /** "http", "https", or empty. */
  protocol: string
  /** Without the port. */
  hostname: string
  pathname: string
  /** With its "?". */
  search: string
  /** `search` without its "?". */
  querystring: string
  /** With its "#". */
  hash: string
  /** Path and query. */
  url: string
}

/**
 * Splits a URL. The whole text must be well-formed, so that nothing can disguise its host: "https://mall.test@other.site" has
 * none here. Malformed text returns empty parts and the path "/".
 */
export function formatUrl(text = ''): UrlParts {
  const [, protocol = '', hostname = '', pathname = '/', search = '', hash = ''] = text.match(SHAPE) ?? []
  return { protocol, hostname, pathname, search, querystring: search.slice(1), hash, url: pathname + search }
}

const SHAPE = /^(?:(?:(https?):)?\/\/([\w.-]+)(?::\d+)?)?(\/[^?#]*)?(\?[^#]*)?(#.*)?$/is
