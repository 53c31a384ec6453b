/** The pieces of a web address or of a path with its query. */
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
 * Splits an address. The whole text must have the shape of one, so nothing can pose as a host that is none
 * ("https://mall.test@other.site" has no host here): a text of any other shape gives empty pieces and the path "/".
 */
export function formatUrl(text = ''): UrlParts {
  const [, protocol = '', hostname = '', pathname = '/', search = '', hash = ''] = text.match(SHAPE) ?? []
  return { protocol, hostname, pathname, search, querystring: search.slice(1), hash, url: pathname + search }
}

const SHAPE = /^(?:(?:(https?):)?\/\/([\w.-]+)(?::\d+)?)?(\/[^?#]*)?(\?[^#]*)?(#.*)?$/is
