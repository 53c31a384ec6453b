import { Linking } from 'react-native'
import { formatUrl } from '@/core/formatUrl'
import { NavigationService } from '@/core/navigation'

let isQueueing = false
let queuedLink: string | undefined

/** Queues links while the app asks for consent. */
export function queueLinks(isAsking: boolean) {
  isQueueing = isAsking
}

/** Handles a link that was pressed in another app while this one is running. */
export function handleLink(link: string) {
  if (isQueueing) queuedLink = link
  else openLink(link)
}

/** Must be called after consent. Opens the last queued link, or the one that started the app. */
export async function openQueuedLink() {
  isQueueing = false
  const link = queuedLink ?? (await Linking.getInitialURL())
  if (link) openLink(link)
}

const openLink = (link: string) =>
  NavigationService.navigate({ path: formatUrl(link.replace(/^vorq:\/*/, '/')).url, isFromOutside: true })
