import { useEffect, useEffectEvent, useRef } from 'react'
import { View, type ViewProps } from 'react-native'
import { watchView } from '@/platform/watchView'
import { type EventArgs, type EventName, trackEvent } from './analytics'

export type ExposeParams = EventArgs & { Um_Event_Id?: EventName }
type ExposeViewProps = ViewProps & {
  isExpose?: boolean
  /** The event to send, and its arguments. */
  exposeParams?: ExposeParams
}

/** A view that sends one event when it is first seen, and again for each new `nativeID` or other parameters. */
export function ExposeView({ isExpose, exposeParams, ...rest }: ExposeViewProps) {
  const view = useRef<View>(null)
  const { nativeID } = rest

  const report = useEffectEvent((time: number) => {
    const { Um_Event_Id: eventId, ...args } = exposeParams ?? {}
    if (eventId) trackEvent({ eventId, args: { ...args, Um_Key_EventTimestamp: String(time) } })
  })
  useEffect(() => {
    if (isExpose && nativeID && view.current) return watchView(view.current, time => report(time))
  }, [isExpose, nativeID, JSON.stringify(exposeParams)])

  return <View ref={view} {...rest} />
}
