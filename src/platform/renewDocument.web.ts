import type {
  holdDocument as holdOnPhone,
  Renewal,
  renewDocument as renewOnPhone,
  beforeRenewal as runOnPhone,
} from './renewDocument'
import { tabStorage } from './storage'

/**
 * A release takes the files of the one before away, and only a new document knows the new ones. It is loaded once for each
 * page of a release, so that it never goes round in circles; more often only when somebody asks for it.
 */
export const renewDocument: typeof renewOnPhone = options => {
  // Several parts of a page may miss their files at once.
  renewing ??= renew(options).then(renewal => {
    if (renewal !== 'begun') renewing = undefined
    return renewal
  })
  return renewing
}
let renewing: Promise<Renewal> | undefined

const renew: typeof renewOnPhone = async ({ isAsked, isPage } = {}) => {
  // Without the server the browser would show a page of its own.
  const answer = await fetch(location.href, { cache: 'no-store' }).catch(() => undefined)
  if (!answer?.ok) {
    // What was tried before says nothing about files that this has cost. Firefox never asks for them again by itself.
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

/** With another release it has helped. Should the browser go back to a document of the one before, that one may try again. */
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
