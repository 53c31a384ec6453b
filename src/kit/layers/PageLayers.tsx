import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react'
import { createContext } from '@/kit/createContext'
import { ignoreStaleTaps } from '@/kit/quickTaps'
import { createOverlayStore, OverlayList } from './overlayStore'
import { Portal } from './Portal'
import { pageOverlays } from './showOverlay'

/** Whether the surrounding page is visible. */
export const PageShown = createContext(true)

/** Wraps every page. The page's overlays are hidden and unmounted together with it. */
export function PageLayers({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const [store] = useState(createOverlayStore)
  useEffect(() => {
    if (!isShown) return
    pageOverlays.push(store)
    return () => void pageOverlays.splice(pageOverlays.indexOf(store), 1)
  }, [isShown, store])
  useLayoutEffect(() => {
    ignoreStaleTaps()
    return () => ignoreStaleTaps()
  }, [])
  return (
    <PageShown value={isShown}>
      {children}
      <Portal>
        <OverlayList store={store} />
      </Portal>
    </PageShown>
  )
}
