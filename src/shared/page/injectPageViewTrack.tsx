import type { ComponentType } from 'react'
import { useCurrentUrl } from './useCurrentUrl'
import { usePageViewTracking } from './usePageViewTracking'

/** Reports the page under its route's key too, beside the page frame, which reports it under its title. */
export function injectPageViewTrack<Props extends object>(Page: ComponentType<Props>) {
  return function TrackedPage(props: Props) {
    usePageViewTracking(useCurrentUrl().routeName)
    return <Page {...props} />
  }
}
