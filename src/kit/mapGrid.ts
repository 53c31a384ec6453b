/** In degrees. */
export type MapPoint = { longitude: number; latitude: number }
type Pixels = { x: number; y: number }
type Size = { width: number; height: number }
type View = { center: MapPoint; zoom: number }

/** Width of a tile in pixels. At zoom 0, one tile shows the whole world; each level doubles the width of the world. */
const TILE = 256

/** Projects a point onto the map of the world (Web Mercator). */
export function toPixels({ longitude, latitude }: MapPoint, zoom: number): Pixels {
  const world = TILE * 2 ** zoom
  const sine = Math.sin((latitude * Math.PI) / 180)
  return {
    x: ((longitude + 180) / 360) * world,
    y: (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * world,
  }
}

export function toPoint({ x, y }: Pixels, zoom: number): MapPoint {
  const world = TILE * 2 ** zoom
  return {
    longitude: (x / world) * 360 - 180,
    latitude: (Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / world))) * 180) / Math.PI,
  }
}

/** Position of a point in the visible part of the map. */
export function place(point: MapPoint, { center, zoom }: View, { width, height }: Size) {
  const [at, middle] = [toPixels(point, zoom), toPixels(center, zoom)]
  return { left: at.x - middle.x + width / 2, top: at.y - middle.y + height / 2 }
}

/**
 * The tiles that fill the visible part, with their positions. Between two zoom levels, the tiles of the nearer one are scaled.
 */
export function tilesAround({ center, zoom }: View, { width, height }: Size) {
  if (!width || !height) return []
  const z = Math.round(zoom)
  const side = TILE * 2 ** (zoom - z)
  const middle = toPixels(center, zoom)
  const columns = tilesAlongAxis(middle.x - width / 2, width, side)
  const rows = tilesAlongAxis(middle.y - height / 2, height, side)
  const count = 2 ** z
  return rows
    .filter(({ index }) => index >= 0 && index < count)
    .flatMap(row =>
      columns.map(column => ({
        key: `${z}/${column.index}/${row.index}`,
        z,
        x: ((column.index % count) + count) % count,
        y: row.index,
        box: { left: column.start, top: row.start, width: column.length, height: row.length },
      })),
    )
}

/** The tiles along one axis. Each overlaps the next by a pixel, so that no gap shows between them. */
function tilesAlongAxis(from: number, length: number, side: number) {
  const first = Math.floor(from / side)
  return Array.from({ length: Math.floor((from + length) / side) - first + 1 }, (_, position) => {
    const index = first + position
    const start = Math.round(index * side - from)
    return { index, start, length: Math.round((index + 1) * side - from) - start + 1 }
  })
}
