import { commonData, refresh, refreshAfterRunning } from '@/core/commonData'
import { NavigationService, type Params } from '@/core/navigation'
import { addAlias } from '@/core/push'
import { storage } from '@/platform/storage'

/** What every way of signing in ends with: the client learns who it serves, and goes back to where that was asked. */
export async function loginOk() {
  await refreshAfterRunning(['user', 'role', 'userIdentity'])
  const id = commonData().user?.id
  if (id) await addAlias({ aliasName: String(id) })
  await jumpOutLogin()
  // Now the sign-in pages may leave the stack.
  await refresh('routeController', current => ({ ...current, showAuth: false }))
}

/** Opens the page that sent the buyer to sign in, else the home page. */
export async function jumpOutLogin() {
  const stored = await storage.get('authorized_from').catch(() => null)
  storage.set('authorized_from', '').catch(() => {})
  const { routeName = 'Home', params } = read(stored)
  NavigationService.navigate(routeName, params)
}

function read(stored?: string | null): { routeName?: string; params?: Params } {
  try {
    return JSON.parse(stored || '{}') ?? {}
  } catch {
    return {}
  }
}
