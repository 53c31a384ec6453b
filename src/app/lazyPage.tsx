import { type ComponentType, lazy, Suspense } from 'react'
import { Loading } from '@/kit/Loading'
import { PageBoundary } from './PageBoundary'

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
  const load = () => ('default' in source ? source.default : lazy(source))
  const loaded = { Page: load() }
  const Content = () => <loaded.Page />
  return () => (
    // Code that did not arrive is asked for again.
    <PageBoundary onRetry={() => Object.assign(loaded, { Page: load() })}>
      <Suspense fallback={<Loading />}>
        <Content />
      </Suspense>
    </PageBoundary>
  )
}
