import { commonDataItems } from '@/core/commonDataItems'
import { getEnvAsync } from '@/core/environment'
import { createBeforeSend } from '@/core/outgoing'
import { sendAhead } from '@/core/request'
import { usableBook } from '@/shared/addresses/bookCalls'
import { aliasMainRoutes, authRoutes, businessRoutes, mainRoutes, matchPath } from '../routes'

// What the asked page wants to know of the mall leaves first; then comes its code, beside the client's own.
const path = location.pathname === '/' ? '/index' : location.pathname
const routes = Object.values({ ...mainRoutes, ...authRoutes, ...businessRoutes, ...aliasMainRoutes })
const route = routes.find(candidate => matchPath(candidate, path))

async function ask() {
  const env = await getEnvAsync()
  const beforeSend = createBeforeSend(env)
  const params = (route && matchPath(route, path)) ?? {}
  const needed = commonDataItems.flatMap(({ url, options, excludeRoute }) =>
    url && excludeRoute ? [[url, options ?? {}] as const] : [],
  )
  for (const call of [...(route?.asks?.(params, env) ?? []), ...needed, usableBook]) {
    const { url, options } = await beforeSend(...call)
    sendAhead(url, options)
  }
}

async function load() {
  const client = document.querySelector<HTMLScriptElement>('script[data-client]')?.dataset.client
  if (client) void import(/* @vite-ignore */ client)
  const page = route?.page
  if (page) page.loaded = (await page()).default
}

ask()
  .catch(() => {})
  .then(load)
  .catch(() => {})
