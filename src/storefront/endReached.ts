import { createContext, useContext, useEffect, useEffectEvent } from 'react'

type Listen = (run: () => void) => () => void

/** Provided by the page that scrolls. */
export const EndReachedContext = createContext<Listen>(() => () => {})

/** Runs whenever the page around the widget has been scrolled close to its end: time to load more. */
export function useEndReached(run: () => void) {
  const listen = useContext(EndReachedContext)
  const latest = useEffectEvent(run)
  useEffect(() => listen(() => latest()), [listen])
}
