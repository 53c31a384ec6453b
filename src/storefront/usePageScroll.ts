import { useContext, useEffect, useEffectEvent } from 'react'
import { createContext } from '@/kit/createContext'

type Event = 'begin' | 'move' | 'end'
type Listen = (event: Event, run: () => void) => () => void

/** Provided by the page that scrolls. */
export const PageScrollContext = createContext<Listen | undefined>(undefined)

/** Runs whenever the page around the widget begins to be scrolled, has been, or ("end") close to its end: time to load more. */
export function usePageScroll(event: Event, run: () => void) {
  const listen = useContext(PageScrollContext)
  const latest = useEffectEvent(run)
  useEffect(() => listen?.(event, () => latest()), [listen, event])
}
