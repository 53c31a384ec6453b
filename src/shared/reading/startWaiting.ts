import { NavigationService } from '@/core/navigation'
import { hasTappedElsewhereSince } from '@/kit/quickTaps'

/**
 * For a request whose response opens a page or dialog. Call it before the request. The returned function tells afterwards whether
 * the user is still waiting: on the same page, without having tapped anything else.
 *
 *     const isWaiting = startWaiting()
 *     const lines = await getLines(order)
 *     if (isWaiting()) openPicker(lines)
 */
export function startWaiting() {
  const page = NavigationService.getCurrentNav()?.key
  const start = performance.now()
  return () => NavigationService.getCurrentNav()?.key === page && !hasTappedElsewhereSince(start)
}
