import { formatUrl } from '@/core/formatUrl'
import { type Link, readLink, webAddress } from '@/core/links'
import { type Method, NavigationService } from '@/core/navigation'
import { request } from '@/core/request'
import { getQueryData } from './query'

type Jump = {
  /** The link: a web address, or a path of this client. */
  path: string
  /** The mall's own host (`host` of the environment). */
  host: string
  /** Over another site's page. */
  title?: string
  action?: Method
  /** Called for what is no web address, or cannot be read. Without it a path opens its page. */
  failCallback?: () => void
}

/** Opens a link that came from outside: a scanned code, a message. */
export function jumpTo({ path, host, title, action = 'navigate', failCallback }: Jump) {
  const go = NavigationService[action]
  const open = (link: Link) => {
    if (link.kind === 'own') go({ path: link.path })
    else if (link.kind === 'foreign') go('WebPage', { title, uri: link.url })
    else if (failCallback) failCallback()
    else import('@/shared/dialogs/dialogs').then(({ errorModal }) => errorModal('提示', '格式错误'))
  }

  if (!webAddress(path)) {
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
    // The client has already said it when this fails; the page opens all the same.
    request(link.path).catch(() => {})
    return NavigationService.navigate('WebPage', { title, uri: path })
  }
  go({ path: (pathname === '/' ? '/index' : pathname) + search })
}
