import { useContext, useEffect, useEffectEvent } from 'react'
import { createContext } from '@/kit/createContext'

type Event = 'begin' | 'move' | 'end'
type Listen = (event: Event, run: () => void) => () => void

/** Provided by the scrolling page. */
export const PageScrollContext = createContext<Listen | undefined>(undefined)

/**
 * Calls `run` when scrolling of the surrounding page begins ("begin"), on each scroll event ("move"), or near the end
 * ("end"), where more content can be loaded.
 */
export function usePageScroll(event: Event, run: () => void) {
  const listen = useContext(PageScrollContext)
  const latest = useEffectEvent(run)
  useEffect(() => listen?.(event, () => latest()), [listen, event])
}
