import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react'
import { createContext } from '@/kit/createContext'
import { noteChange } from '@/kit/quickTaps'
import { pageShelves } from './floating'
import { Portal } from './Portal'
import { createShelf, Shown } from './shelf'

/** Whether the page around is shown. */
export const PageShown = createContext(true)

/** Stands around every page: what floats above it is hidden with it, and goes with it. */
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
