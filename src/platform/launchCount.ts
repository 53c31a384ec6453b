import { storage } from './storage'

let count: Promise<number> | undefined

/** How often the client has been started, this time included: the same number for the whole run. */
export function getLaunchCount() {
  count ??= countLaunch()
  return count
}

async function countLaunch() {
  const launches = Number(await storage.get('launchCount').catch(() => 0)) || 0
  storage.set('launchCount', String(launches + 1)).catch(() => {})
  return launches + 1
}
