import type { ComponentType } from 'react'
import { useCurrentUrl } from './useCurrentUrl'
import { usePageViewTracking } from './usePageViewTracking'

/** Also reports the page under its route name. The page frame reports it under its title. */
export function injectPageViewTrack<Props extends object>(Page: ComponentType<Props>) {
  return function TrackedPage(props: Props) {
    usePageViewTracking(useCurrentUrl().routeName)
    return <Page {...props} />
  }
}
