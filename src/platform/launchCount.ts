import { storage } from './storage'

let count: Promise<number> | undefined

/** Number of launches of the app, including this one. It does not change until the next launch. */
export function getLaunchCount() {
  count ??= countLaunch()
  return count
}

async function countLaunch() {
  const launches = Number(await storage.get('launchCount').catch(() => 0)) || 0
  storage.set('launchCount', String(launches + 1)).catch(() => {})
  return launches + 1
}
