import { type ReactNode, useState } from 'react'
import { Animated, Dimensions, type GestureResponderEvent, PanResponder, StyleSheet } from 'react-native'

type Props = {
  children: ReactNode
  /** Called with true when a second finger lands or the image is enlarged, and with false when it has its normal size again. */
  onZoom: (isZoomed: boolean) => void
}

/** Zooms its content by pinching or double-tapping. Zoomed content can be panned. */
export function ZoomView({ children, onZoom }: Props) {
  const [{ scale, place, handlers }] = useState(() => createZoom(onZoom))
  return (
    <Animated.View
      {...handlers}
      style={[StyleSheet.absoluteFill, touchStyle, { transform: [...place.getTranslateTransform(), { scale }] }]}
    >
      {children}
    </Animated.View>
  )
}

function createZoom(onZoom: Props['onZoom']) {
  const scale = new Animated.Value(1)
  const place = new Animated.ValueXY()
  let now = { scale: 1, x: 0, y: 0 }
  let start = { ...now, spread: 0 }
  let lastTap = 0

  const show = (next: typeof now) => {
    const window = Dimensions.get('window')
    // Keeps the edges of the image from moving into the screen.
    const within = (offset: number, length: number) => {
      const reach = (length * (next.scale - 1)) / 2
      return Math.max(-reach, Math.min(offset, reach))
    }
    now = { scale: next.scale, x: within(next.x, window.width), y: within(next.y, window.height) }
    scale.setValue(now.scale)
    place.setValue(now)
  }
  const settle = () => {
    // A barely enlarged image would look normal, but could not be swiped.
    if (now.scale < 1.1) show({ scale: 1, x: 0, y: 0 })
    onZoom(now.scale > 1)
  }
  const begin = (event: GestureResponderEvent) => {
    start = { ...now, spread: fingerDistance(event) }
    // On Android, the strip would otherwise turn the page during a pinch: `onShouldBlockNativeResponder` is only asked for the first
    // finger.
    if (start.spread) onZoom(true)
  }

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onStartShouldSetPanResponderCapture: event => event.nativeEvent.touches.length > 1,
    onMoveShouldSetPanResponder: event => now.scale > 1 || event.nativeEvent.touches.length > 1,
    // With one finger on an unzoomed image, the strip may take over to turn the page.
    onPanResponderTerminationRequest: () => now.scale === 1 && !start.spread,
    // Otherwise, Android does not let the strip take over.
    onShouldBlockNativeResponder: event => now.scale > 1 || event.nativeEvent.touches.length > 1,
    onPanResponderGrant: begin,
    onPanResponderStart: begin,
    onPanResponderMove: (event, { dx, dy }) => {
      const spread = fingerDistance(event)
      if (spread && start.spread) show({ ...now, scale: Math.max(1, Math.min((start.scale * spread) / start.spread, MAX_SCALE)) })
      else if (now.scale > 1 && !start.spread) show({ ...now, x: start.x + dx, y: start.y + dy })
    },
    onPanResponderRelease: (event, { dx, dy }) => {
      const time = event.nativeEvent.timestamp
      const isTap = !start.spread && Math.abs(dx) + Math.abs(dy) < 10
      if (isTap && time - lastTap < 300) show({ scale: now.scale > 1 ? 1 : 2.5, x: 0, y: 0 })
      lastTap = isTap ? time : 0
      settle()
    },
    onPanResponderTerminate: settle,
  })
  return { scale, place, handlers: panHandlers }
}

/** The distance between two fingers, or 0 for a single one. */
function fingerDistance({ nativeEvent: { touches } }: GestureResponderEvent) {
  const [a, b] = touches
  return a && b ? Math.hypot(a.pageX - b.pageX, a.pageY - b.pageY) : 0
}

const MAX_SCALE = 4

/** Leaves horizontal swipes to the browser and handles all other gestures here. */
const touchStyle = { touchAction: 'pan-x', width: '100%' } as const
