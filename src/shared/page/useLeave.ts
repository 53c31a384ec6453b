import { NavigationContext } from '@react-navigation/native'
import { useContext } from 'react'
import { NavigationService } from '@/core/navigation'
import { renew } from '@/shared/reading/queryClient'

/**
 * The way on from a page whose work is done: back, or where `go` leads. Who has left it while the mall was still answering
 * stays where he is.
 *
 *     const leave = useLeave()
 *     const save = useAction(async () => { await send(record); leave() })
 */
export function useLeave() {
  const isShown = useIsShown()
  return async (go: () => unknown = () => NavigationService.pop()) => {
    if (isShown()) await go()
    // What he looks at by now was read before.
    else void renew(0)
  }
}

/** Whether this very page is in view, by the time of asking: its user may have gone on to another one of its kind. */
export function useIsShown() {
  const navigation = useContext(NavigationContext)
  return () => navigation?.isFocused() ?? true
}
