import { Linking } from 'react-native'
import { formatUrl } from '@/core/formatUrl'
import { NavigationService } from '@/core/navigation'

let isHeld = false
let waiting: string | undefined

/** Queues links while the app asks for consent. */
export function holdLinks(isAsking: boolean) {
  isHeld = isAsking
}

/** Handles a link that was pressed in another app while this one is running. */
export function receiveLink(link: string) {
  if (isHeld) waiting = link
  else follow(link)
}

/** Must be called after consent. Opens the last queued link, or the one that started the app. */
export async function followHeldLink() {
  isHeld = false
  const link = waiting ?? (await Linking.getInitialURL())
  if (link) follow(link)
}

const follow = (link: string) =>
  NavigationService.navigate({ path: formatUrl(link.replace(/^vorq:\/*/, '/')).url, isFromOutside: true })
