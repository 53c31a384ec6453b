import type {
  holdDocument as holdOnPhone,
  Renewal,
  renewDocument as renewOnPhone,
  beforeRenewal as runOnPhone,
} from './renewDocument'
import { tabStorage } from './storage'

/**
 * A release deletes the files of the previous one, and only a new document refers to the new files. Each page reloads once per
 * release, which prevents an endless loop, or when the user asks for it.
 */
export const renewDocument: typeof renewOnPhone = options => {
  // Several chunks of a page may be missing at once.
  renewing ??= renew(options).then(renewal => {
    if (renewal !== 'begun') renewing = undefined
    return renewal
  })
  return renewing
}
let renewing: Promise<Renewal> | undefined

const renew: typeof renewOnPhone = async ({ isAsked, isPage } = {}) => {
  // If the server is down, a reload would replace the app with the browser's error page.
  const answer = await fetch(location.href, { cache: 'no-store' }).catch(() => undefined)
  if (!answer?.ok) {
    // Earlier attempts do not count for chunks that failed because of the connection. Firefox never requests those again by
    // itself.
    await tabStorage.set('renewed', '').catch(() => {})
    return 'offline'
  }
  if (holders > 0 && !isPage) return 'vain'
  try {
    const [triedRelease, ...pages] = (await tabStorage.get('renewed'))?.split(' ') ?? []
    const tried = triedRelease === release ? pages : []
    if (!isAsked && tried.includes(location.pathname)) return 'vain'
    await tabStorage.set('renewed', [release, ...tried, location.pathname].join(' '))
  } catch {
    if (!isAsked) return 'vain'
  }
  await prepare().catch(() => {})
  location.reload()
  return 'begun'
}

const release = document.querySelector<HTMLScriptElement>('script[src]')?.src

/**
 * This is another release, so the reload has helped. If the browser goes back to a page of the previous release, that page may
 * reload again.
 */
async function forgetOthers() {
  const renewed = await tabStorage.get('renewed')
  if (renewed?.split(' ')[0] !== release) await tabStorage.set('renewed', '')
}
forgetOthers().catch(() => {})

let prepare: () => Promise<unknown> = async () => {}
export const beforeRenewal: typeof runOnPhone = run => {
  prepare = run
}

let holders = 0
export const holdDocument: typeof holdOnPhone = () => {
  holders++
  return () => {
    holders--
  }
}
