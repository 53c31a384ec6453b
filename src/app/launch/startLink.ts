import { Linking } from 'react-native'
import { formatUrl } from '@/core/formatUrl'
import { NavigationService } from '@/core/navigation'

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

const follow = (link: string) =>
  NavigationService.navigate({ path: formatUrl(link.replace(/^vorq:\/*/, '/')).url, isFromOutside: true })
