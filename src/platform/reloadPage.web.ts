import type {
  preventReload as holdOnPhone,
  ReloadResult,
  reloadPage as renewOnPhone,
  beforeReload as runOnPhone,
} from './reloadPage'
import { tabStorage } from './storage'

/**
 * A release deletes the files of the previous one, and only a new document refers to the new files. Each page reloads once per
 * release, which prevents an endless loop, or when the user asks for it.
 */
export const reloadPage: typeof renewOnPhone = options => {
  // Several chunks of a page may be missing at once.
  reloading ??= tryReload(options).then(renewal => {
    if (renewal !== 'reloading') reloading = undefined
    return renewal
  })
  return reloading
}
let reloading: Promise<ReloadResult> | undefined

const tryReload: typeof renewOnPhone = async ({ isRetry, isPage } = {}) => {
  // If the server is down, a reload would replace the app with the browser's error page.
  const answer = await fetch(location.href, { cache: 'no-store' }).catch(() => undefined)
  if (!answer?.ok) {
    // Earlier attempts do not count for chunks that failed because of the connection. Firefox never requests those again by
    // itself.
    await tabStorage.set('renewed', '').catch(() => {})
    return 'offline'
  }
  if (blockers > 0 && !isPage) return 'failed'
  try {
    const [triedRelease, ...pages] = (await tabStorage.get('renewed'))?.split(' ') ?? []
    const tried = triedRelease === release ? pages : []
    if (!isRetry && tried.includes(location.pathname)) return 'failed'
    await tabStorage.set('renewed', [release, ...tried, location.pathname].join(' '))
  } catch {
    if (!isRetry) return 'failed'
  }
  await prepare().catch(() => {})
  location.reload()
  return 'reloading'
}

const release = document.querySelector<HTMLScriptElement>('script[src]')?.src

/**
 * This is another release, so the reload has helped. If the browser goes back to a page of the previous release, that page may
 * reload again.
 */
async function resetAttempts() {
  const renewed = await tabStorage.get('renewed')
  if (renewed?.split(' ')[0] !== release) await tabStorage.set('renewed', '')
}
resetAttempts().catch(() => {})

let prepare: () => Promise<unknown> = async () => {}
export const beforeReload: typeof runOnPhone = run => {
  prepare = run
}

let blockers = 0
export const preventReload: typeof holdOnPhone = () => {
  blockers++
  return () => {
    blockers--
  }
}
