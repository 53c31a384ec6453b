import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react'
import { createContext } from '@/kit/createContext'
import { noteChange } from '@/kit/quickTaps'
import { pageShelves } from './floating'
import { Portal } from './Portal'
import { createShelf, Shown } from './shelf'

/** Whether the surrounding page is visible. */
export const PageShown = createContext(true)

/** Wraps every page. The page's overlays are hidden and unmounted together with it. */
export function PageLayers({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const [shelf] = useState(createShelf)
  useEffect(() => {
    if (!isShown) return
    pageShelves.push(shelf)
    return () => void pageShelves.splice(pageShelves.indexOf(shelf), 1)
  }, [isShown, shelf])
  useLayoutEffect(() => {
    noteChange()
    return () => noteChange()
  }, [])
  return (
    <PageShown value={isShown}>
      {children}
      <Portal>
        <Shown shelf={shelf} />
      </Portal>
    </PageShown>
  )
}
