import { NavigationContext, NavigationRouteContext, useIsFocused } from '@react-navigation/native'
import { type ComponentType, Suspense, useEffect, useState } from 'react'
import { carryToLayers } from '@/kit/createContext'
import { Loading } from '@/kit/Loading'
import { PageLayers } from '@/kit/layers/PageLayers'
import { PageBoundary } from './PageBoundary'

carryToLayers(NavigationContext)
carryToLayers(NavigationRouteContext)

type PageModule = { default: ComponentType }
/** How to get a page's code; or the code itself, for a page that comes with the client. */
export type PageSource = (() => Promise<PageModule>) | PageModule

const screens = new Map<PageSource, ComponentType>()

/** The screen of a page whose code is loaded when it is first shown. The same source always gives the same screen. */
export function lazyPage(source: PageSource) {
  const screen = screens.get(source) ?? createScreen(source)
  screens.set(source, screen)
  return screen
}

function createScreen(source: PageSource): ComponentType {
  const loaded: { Page?: ComponentType } = 'default' in source ? { Page: source.default } : {}

  /** Not React's `lazy`: what follows its fallback is held back for 300 ms. */
  function Content() {
    const [{ Page, error }, setState] = useState<{ Page?: ComponentType; error?: Error }>(loaded)
    useEffect(() => {
      if (loaded.Page || 'default' in source) return
      source().then(
        module => {
          loaded.Page = module.default
          setState({ Page: module.default })
        },
        (reason: unknown) => setState({ error: new Error('The page did not arrive', { cause: reason }) }),
      )
    }, [])
    if (error) throw error
    return Page ? <Page /> : <Loading />
  }
  return () => (
    <PageLayers isShown={useIsFocused()}>
      {/* Code that did not arrive is asked for again: after a failure the content begins anew. */}
      <PageBoundary>
        <Suspense fallback={<Loading />}>
          <Content />
        </Suspense>
      </PageBoundary>
    </PageLayers>
  )
}
