import { type ComponentType, lazy, Suspense } from 'react'
import { View } from 'react-native'
import { useDrawn } from '@/kit/useDrawn'
import type { Widget, WidgetProps } from './designTypes'

type Load = () => Promise<{ default: Widget }>

/** A widget whose code is fetched once the page around it stands. Until then its place is kept so high: its settings may say it. */
export function later(load: Load, height: number | ((settings: object) => number) = 0): Widget {
  // Code that did not arrive is asked for again when the widget is next drawn anew.
  const loadAgain: Load = () =>
    load().catch(error => {
      Content = lazy(loadAgain)
      throw error
    })
  let Content: ComponentType<WidgetProps<never, never>> = lazy(loadAgain)

  return function LaterWidget(props) {
    const isDue = useDrawn()
    const room = <View style={{ height: typeof height === 'number' ? height : height(props.designContext) }} />
    return isDue ? <Suspense fallback={room}>{<Content {...props} />}</Suspense> : room
  }
}
