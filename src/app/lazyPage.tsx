import { NavigationContext, NavigationRouteContext, useIsFocused } from '@react-navigation/native'
import { type ComponentType, Suspense, use, useEffect, useLayoutEffect, useState } from 'react'
import { hasSessionExpired } from '@/core/session'
import { provideToOverlays } from '@/kit/createContext'
import { PageDepth } from '@/kit/layers/PageDepth'
import { PageLayers } from '@/kit/layers/PageLayers'
import { Spinner } from '@/kit/Spinner'
import { ChunkLoadError, importChunk } from '@/platform/importChunk'
import { hideSplash } from '@/platform/splash'
import { useInterval } from '@/shared/reading/useInterval'
import { FailureNotice } from './FailureNotice'
import { PageBoundary } from './PageBoundary'
import { PageLoading } from './PageLoading'

provideToOverlays(NavigationContext)
provideToOverlays(NavigationRouteContext)

type PageModule = { default: ComponentType }
/** Loads the code of a page. `loaded` is set once the code is there, so that the page can render immediately. */
export type PageSource = (() => Promise<PageModule>) & { loaded?: ComponentType }

const screens = new Map<PageSource, ComponentType>()

/** The screen of a page whose code is loaded when it is first shown. The same source always returns the same screen. */
export function lazyPage(source: PageSource, isTab = false) {
  const screen = screens.get(source) ?? createScreen(source, isTab)
  screens.set(source, screen)
  return screen
}

async function codeOf(source: PageSource, isRetry: boolean) {
  source.loaded ??= (await importChunk(source, { isRetry, isPage: true })).default
  return source.loaded
}

function createScreen(source: PageSource, isTab: boolean): ComponentType {
  /** Does not use React's `lazy`, which shows its fallback for at least 300 ms. */
  function Content({ isShown }: { isShown: boolean }) {
    const [{ Page, problem }, setState] = useState<{ Page?: ComponentType; problem?: 'offline' | 'failed' }>({
      Page: source.loaded,
    })

    const load = (isRetry = false) =>
      codeOf(source, isRetry).then(
        Page => setState(current => (current.Page ? current : { Page })),
        error => setState({ problem: error instanceof ChunkLoadError && error.isOffline ? 'offline' : 'failed' }),
      )
    useEffect(() => {
      if (isShown) void load()
    }, [isShown])
    useInterval(load, isShown && problem === 'offline' ? 3000 : null)
    // Other effects run after the first paint, which is late on a slow phone.
    useLayoutEffect(() => {
      if (Page) hideSplash()
    }, [Page])

    if (Page) return <Page />
    if (!problem) return <PageLoading isTab={isTab} />
    const retry = () => {
      setState({})
      void load(true)
    }
    return <FailureNotice isOffline={problem === 'offline'} onRetry={retry} />
  }

  return () => {
    const isShown = useIsFocused()
    const depth = use(PageDepth)
    // After the session has expired, the requests of a page that starts again would open the sign-in above the current page.
    const mayStart = depth === 'near' && (isShown || !hasSessionExpired())
    const [isMounted, setMounted] = useState(mayStart)
    if (isMounted && depth === 'gone') setMounted(false)
    if (!isMounted && mayStart) setMounted(true)
    if (!isMounted) return null
    return (
      <PageLayers isShown={isShown}>
        <PageBoundary>
          <Suspense fallback={<Spinner />}>
            <Content isShown={isShown} />
          </Suspense>
        </PageBoundary>
      </PageLayers>
    )
  }
}
