import { Linking } from 'react-native'
import { formatUrl } from '@/core/formatUrl'
import { NavigationService } from '@/core/navigation'

let isHeld = false
let waiting: string | undefined

/** While consent is asked for, links have to wait. */
export function holdLinks(isAsking: boolean) {
  isHeld = isAsking
}

export function receiveLink(link: string, open: (link: string) => void) {
  if (isHeld) waiting = link
  else open(link)
}

/** After the consent: the link that came last, else the one that started the app. */
export async function followHeldLink() {
  isHeld = false
  const link = waiting ?? (await Linking.getInitialURL()) ?? ''
  const path = formatUrl(link.replace(/^vorq:\/*/, '/')).url
  if (path !== '/') NavigationService.navigate({ path })
}
