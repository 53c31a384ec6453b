import { use, useEffect, useEffectEvent, useRef } from 'react'
import { View, type ViewProps } from 'react-native'
import { PageShown } from '@/kit/layers/PageLayers'
import { watchView } from '@/platform/watchView'
import { type EventArgs, type EventName, trackEvent } from './analytics'

export type ExposeParams = EventArgs & { Um_Event_Id?: EventName }
type ExposeViewProps = ViewProps & {
  isExpose?: boolean
  /** The event to send, and its arguments. */
  exposeParams?: ExposeParams
}

/**
 * A view that sends an analytics event when it first becomes visible, and again after `nativeID` or the parameters have changed.
 */
export function ExposeView({ isExpose, exposeParams, ...rest }: ExposeViewProps) {
  const view = useRef<View>(null)
  const { nativeID } = rest
  // Phones also report positions for covered pages, which the user cannot see.
  const isShown = use(PageShown)
  const awaited = isExpose && nativeID ? nativeID + JSON.stringify(exposeParams) : undefined
  const seen = useRef<string>(undefined)

  const report = useEffectEvent((time: number) => {
    const { Um_Event_Id: eventId, ...args } = exposeParams ?? {}
    if (eventId) trackEvent({ eventId, args: { ...args, Um_Key_EventTimestamp: String(time) } })
  })
  useEffect(() => {
    if (!isShown || !awaited || awaited === seen.current || !view.current) return
    return watchView(view.current, time => {
      seen.current = awaited
      report(time)
    })
  }, [isShown, awaited])

  return <View ref={view} {...rest} />
}
