import { Linking } from 'react-native'
import { formatUrl } from '@/core/formatUrl'
import { NavigationService } from '@/core/navigation'
import { openedState, pageOf } from '../links'

let isHeld = false
let waiting: string | undefined

/** While consent is asked for, links have to wait. */
export function holdLinks(isAsking: boolean) {
  isHeld = isAsking
}

/** A link that somebody has pressed in another app while this one runs. */
export function receiveLink(link: string) {
  if (isHeld) waiting = link
  else follow(link)
}

/** After the consent: the link that came last, else the one that started the app. */
export async function followHeldLink() {
  isHeld = false
  const link = waiting ?? (await Linking.getInitialURL())
  if (link) follow(link)
}

/** What is open stays below, also where it is another page of the same kind. */
function follow(link: string) {
  const page = pageOf(openedState(formatUrl(link.replace(/^vorq:\/*/, '/')).url))
  if (page) NavigationService.open(page.name === 'Main' ? 'navigate' : 'push', page.name, page.params)
}
