import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { type GestureResponderEvent, PanResponder, type StyleProp, View, type ViewStyle } from 'react-native'
import { Icon } from './Icon'
import { Image } from './Image'
import { type MapPoint, place, tilesAround, toPixels, toPoint } from './mapGrid'
import { Pressable } from './Pressable'
import { createStyle, themes } from './style'

type Props = {
  /** The initial centre. Changing it moves the map. */
  center: MapPoint
  zoom?: number
  /** URL template of the tiles: "https://tiles.example.com/{z}/{x}/{y}.png". */
  tiles: string
  /** Accessible name. */
  label: string
  /** Called with the new centre after the user has moved the map. */
  onMove?: (center: MapPoint) => void
  /** Content whose bottom edge is anchored to a point of the map. */
  marker?: { at: MapPoint; content: ReactNode }
  /** Overlay that does not move with the map. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A map made of tiles. One finger pans it; two fingers or the buttons zoom it. */
export function TileMap({ center, zoom = 15, tiles, label, onMove, marker, children, style }: Props) {
  const [view, setView] = useState({ center, zoom })
  const [size, setSize] = useState({ width: 0, height: 0 })
  const { longitude, latitude } = center
  useEffect(() => setView(({ zoom }) => ({ center: { longitude, latitude }, zoom })), [longitude, latitude])

  const latest = useRef({ view, onMove })
  useLayoutEffect(() => {
    latest.current = { view, onMove }
  })
  const show = (next: typeof view) => {
    latest.current.view = next
    setView(next)
  }
  const [handlers] = useState(() =>
    createGestures(
      () => latest.current.view,
      show,
      () => latest.current.onMove?.(latest.current.view.center),
    ),
  )
  const zoomBy = (levels: number) => show({ ...view, zoom: clampZoom(Math.round(view.zoom) + levels) })

  const spot = marker && place(marker.at, view, size)
  return (
    <View
      {...handlers}
      aria-label={label}
      style={[styles.map, noScrolling, style]}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
    >
      {tilesAround(view, size).map(({ key, x, y, z, box }) => (
        <Image
          key={key}
          source={{ uri: tiles.replace('{z}', String(z)).replace('{x}', String(x)).replace('{y}', String(y)) }}
          resizeMode="stretch"
          style={{ position: 'absolute', ...box }}
        />
      ))}
      {spot && <View style={[styles.marker, { left: spot.left, bottom: size.height - spot.top }]}>{marker.content}</View>}
      {children}
      <View style={styles.buttons}>
        <Pressable label="放大地图" style={styles.button} onPress={() => zoomBy(1)}>
          <Icon type="add-to" size={18} color={themes.$colorText} />
        </Pressable>
        <Pressable label="缩小地图" style={styles.button} onPress={() => zoomBy(-1)}>
          <Icon type="reduce" size={18} color={themes.$colorText} />
        </Pressable>
      </View>
    </View>
  )
}

type MapView = { center: MapPoint; zoom: number }

function createGestures(now: () => MapView, show: (view: MapView) => void, end: () => void) {
  let start = { ...now(), spread: 0, dx: 0, dy: 0 }
  const begin = (event: GestureResponderEvent, dx: number, dy: number) => {
    start = { ...now(), spread: fingerDistance(event), dx, dy }
  }
  return PanResponder.create({
    // A finger moves a little while it taps a button on the map.
    onMoveShouldSetPanResponder: (event, { dx, dy }) => Math.hypot(dx, dy) > 8 || event.nativeEvent.touches.length > 1,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: (event, { dx, dy }) => begin(event, dx, dy),
    onPanResponderMove: (event, { dx, dy }) => {
      const spread = fingerDistance(event)
      // Restarts the gesture from the current view when a finger is added or lifted.
      if (!!spread !== !!start.spread) return begin(event, dx, dy)
      if (spread) return show({ ...start, zoom: clampZoom(start.zoom + Math.log2(spread / start.spread)) })
      const { x, y } = toPixels(start.center, start.zoom)
      show({ zoom: start.zoom, center: toPoint({ x: x - dx + start.dx, y: y - dy + start.dy }, start.zoom) })
    },
    onPanResponderRelease: end,
    onPanResponderTerminate: end,
  }).panHandlers
}

/** The distance between two fingers, or 0 for a single one. */
function fingerDistance({ nativeEvent: { touches = [] } }: GestureResponderEvent) {
  const [one, other] = touches
  return one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0
}

const clampZoom = (zoom: number) => Math.max(4, Math.min(zoom, 18))

/** Stops the browser from scrolling or zooming the page. */
const noScrolling = { touchAction: 'none', overflow: 'hidden' } as const

const styles = createStyle({
  map: { backgroundColor: '$lightGrayBackground' },
  marker: { position: 'absolute', width: 0, alignItems: 'center' },
  buttons: { position: 'absolute', right: 12, bottom: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})
