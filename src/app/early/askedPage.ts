import { commonDataItems } from '@/core/commonDataItems'
import { getEnvAsync } from '@/core/environment'
import { createBeforeSend } from '@/core/outgoing'
import { sendAhead } from '@/core/request'
import { usableBook } from '@/shared/addresses/bookCalls'
import { aliasMainRoutes, authRoutes, businessRoutes, mainRoutes, matchPath } from '../routes'

// The code of the page that is asked for comes beside the client's own, not after it, and so does what the mall has to say.
const path = location.pathname === '/' ? '/index' : location.pathname
const routes = Object.values({ ...mainRoutes, ...authRoutes, ...businessRoutes, ...aliasMainRoutes })
const route = routes.find(candidate => matchPath(candidate, path))
const page = route?.page
page?.()
  .then(({ default: loaded }) => Object.assign(page, { loaded }))
  .catch(() => {})

async function ask() {
  const env = await getEnvAsync()
  const beforeSend = createBeforeSend(env)
  const params = (route && matchPath(route, path)?.groups) ?? {}
  const needed = commonDataItems.flatMap(({ url, options, excludeRoute }) =>
    url && excludeRoute ? [[url, options ?? {}] as const] : [],
  )
  for (const call of [...(route?.asks?.(params, env) ?? []), ...needed, usableBook]) {
    const { url, options } = await beforeSend(...call)
    sendAhead(url, options)
  }
}
const client = document.querySelector<HTMLScriptElement>('script[data-client]')?.dataset.client
ask()
  .catch(() => {})
  .then(() => client && import(/* @vite-ignore */ client))
