import { NavigationContext } from '@react-navigation/native'
import { useContext } from 'react'
import { NavigationService } from '@/core/navigation'
import { refetchOlderThan } from '@/shared/reading/queryClient'

/**
 * Returns a function that leaves a page after its work is done: back, or with `go`. If the user has already left, it does
 * not navigate.
 *
 *     const leave = useLeave()
 *     const save = useAction(async () => { await send(record); leave() })
 */
export function useLeave() {
  const isShown = useIsShown()
  return async (go: () => unknown = () => NavigationService.pop()) => {
    if (isShown()) await go()
    // The page that the user is on now may show old data.
    else void refetchOlderThan(0)
  }
}

/** Returns a function that tells whether this page is currently in view. Other pages of the same kind do not count. */
export function useIsShown() {
  const navigation = useContext(NavigationContext)
  return () => navigation?.isFocused() ?? true
}
