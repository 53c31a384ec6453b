import { type ComponentType, lazy, Suspense } from 'react'
import { Loading } from '@/kit/Loading'
import { PageBoundary } from './PageBoundary'

export type PageLoader = () => Promise<{ default: ComponentType }>

const screens = new Map<PageLoader, ComponentType>()

/** The screen of a page whose code is loaded when it is first shown. The same loader always gives the same screen. */
export function lazyPage(load: PageLoader) {
  const screen = screens.get(load) ?? createScreen(load)
  screens.set(load, screen)
  return screen
}

function createScreen(load: PageLoader): ComponentType {
  const loaded = { Page: lazy(load) }
  const Content = () => <loaded.Page />
  return () => (
    // Code that did not arrive is asked for again.
    <PageBoundary onRetry={() => Object.assign(loaded, { Page: lazy(load) })}>
      <Suspense fallback={<Loading />}>
        <Content />
      </Suspense>
    </PageBoundary>
  )
}
