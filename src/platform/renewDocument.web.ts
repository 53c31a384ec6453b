import type { renewDocument as renewOnPhone } from './renewDocument'
import { tabStorage } from './storage'

/**
 * A release takes the files of the one before away, and only a new document knows the new ones. It is loaded once for each
 * page of a release, so that it never goes round in circles; more often only when somebody asks for it.
 */
export const renewDocument: typeof renewOnPhone = async ({ isAsked, prepare } = {}) => {
  // Without the server the browser would show a page of its own.
  const answer = await fetch(location.href, { cache: 'no-store' }).catch(() => undefined)
  if (!answer?.ok) return 'offline'
  const release = document.querySelector<HTMLScriptElement>('script[src]')?.src
  const attempt = `${release} ${location.pathname}`
  try {
    if (!isAsked && (await tabStorage.get('renewed')) === attempt) return 'vain'
    await tabStorage.set('renewed', attempt)
  } catch {
    if (!isAsked) return 'vain'
  }
  await prepare?.().catch(() => {})
  location.reload()
  return 'begun'
}
