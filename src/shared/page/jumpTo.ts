import { formatUrl } from '@/core/formatUrl'
import { type Link, readLink, toWebUrl } from '@/core/links'
import { type Method, NavigationService } from '@/core/navigation'
import { request } from '@/core/request'
import { getQueryData } from './query'

type Jump = {
  /** A web address, or a path of this client. */
  path: string
  /** The mall's host (`host` of the environment). */
  host: string
  /** The title for pages of other sites. */
  title?: string
  action?: Method
  /** Called if `path` is not a valid web address. Without it, paths of this client open their page. */
  failCallback?: () => void
}

/** Opens a link from outside, such as a scanned code or a message. */
export function jumpTo({ path, host, title, action = 'navigate', failCallback }: Jump) {
  const go = NavigationService[action]
  const open = (link: Link) => {
    if (link.kind === 'own') go({ path: link.path })
    else if (link.kind === 'foreign') go('WebPage', { title, uri: link.url })
    else if (failCallback) failCallback()
    else import('@/shared/dialogs/dialogs').then(({ errorModal }) => errorModal('提示', '格式错误'))
  }

  if (!toWebUrl(path)) {
    if (failCallback) failCallback()
    else go({ path })
    return
  }
  const link = readLink(path, host)
  if (link.kind !== 'own') return open(link)

  const { pathname, search } = formatUrl(link.path)
  const { path: page } = getQueryData(search)
  if (pathname === '/activity' && typeof page === 'string') return open(readLink(page, host))
  if (pathname === '/api/vantle/app/inject/upgradeKey') {
    // The request client has already reported a failure; open the page anyway.
    request(link.path).catch(() => {})
    return NavigationService.navigate('WebPage', { title, uri: path })
  }
  go({ path: (pathname === '/' ? '/index' : pathname) + search })
}
