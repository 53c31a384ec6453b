import { aliasMainRoutes, authRoutes, businessRoutes, leadsTo, mainRoutes } from '../routes'

// The code of the page that is asked for comes beside the client's own, not after it.
const path = location.pathname === '/' ? '/index' : location.pathname
const routes = Object.values({ ...mainRoutes, ...authRoutes, ...businessRoutes, ...aliasMainRoutes })
const page = routes.find(route => leadsTo(route, path))?.page
page?.()
  .then(({ default: loaded }) => Object.assign(page, { loaded }))
  .catch(() => {})
