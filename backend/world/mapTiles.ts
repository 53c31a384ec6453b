import { toPixels } from '../../src/kit/mapGrid'
import { escapeText, font, picture } from './pictures'
import { places } from './places'

const SIDE = 256
type Line = [x: number, y: number][]

/**
 * An imaginary map. Streets, parks and rivers are calculated from their coordinates, so that neighbouring tiles match and each
 * zoom level adds finer streets. Only the places are at their real positions.
 */
export function drawTile(z: number, x: number, y: number) {
  const corner = { x: x * SIDE, y: y * SIDE }
  /** Lines that divide the world into 2^level parts in both directions. */
  const lines = (level: number, bend: number) => {
    const gap = (SIDE * 2 ** z) / 2 ** level
    if (gap < 24) return []
    const upright = linesAcross(corner.y, corner.x, gap, bend).map(line =>
      line.map(([at, height]): [number, number] => [height, at]),
    )
    return [...linesAcross(corner.x, corner.y, gap, bend), ...upright]
  }
  const streets = [17, 15, 13, 11].flatMap(level =>
    lines(level, 0.12).map(line => ({ line, width: Math.max(2, Math.min(16, (z - level + 3) * 3)) })),
  )
  const draw = (colour: string, extra: number) =>
    streets.map(({ line, width }) => `<path d="${pathOf(line)}" stroke="${colour}" stroke-width="${width + extra}"/>`).join('')
  const rivers = linesAcross(corner.x, corner.y, (SIDE * 2 ** z) / 2 ** 10, 0.2)
  return picture(
    SIDE,
    SIDE,
    `<rect width="256" height="256" fill="#F2EFE9"/>${parks(z, corner)}<g fill="none" stroke-linejoin="round">
    ${rivers.map(line => `<path d="${pathOf(line)}" stroke="#B5D3E7" stroke-width="${Math.max(3, 2 ** (z - 10))}"/>`).join('')}
    ${draw('#DAD4C8', 2)}${draw('#FFFFFF', 0)}</g>${names(z, corner)}`,
  )
}

/** Slightly curved lines from one side of the tile to the other. They continue in the neighbouring tiles. */
function linesAcross(left: number, top: number, gap: number, bend: number): Line[] {
  const first = Math.floor(top / gap) - 1
  return Array.from({ length: Math.ceil(SIDE / gap) + 3 }, (_, index) => first + index).map(row =>
    Array.from({ length: 11 }, (_, index) => {
      const at = index * 32 - 32
      return [at, row * gap + Math.sin((left + at) / gap / 1.3 + row * 1.7) * gap * bend - top]
    }),
  )
}

const pathOf = (line: Line) => `M${line.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`

type Corner = { x: number; y: number }

function parks(z: number, corner: Corner) {
  const gap = (SIDE * 2 ** z) / 2 ** 15
  if (gap < 16) return ''
  const cells = (from: number) => {
    const first = Math.floor(from / gap)
    return Array.from({ length: Math.floor((from + SIDE) / gap) - first + 1 }, (_, index) => first + index)
  }
  return cells(corner.x)
    .flatMap(column => cells(corner.y).map(row => ({ column, row, kind: (column * 7 + row * 13 + ((column * row) % 11)) % 9 })))
    .filter(({ kind }) => kind < 2)
    .map(
      ({ column, row, kind }) =>
        `<rect x="${column * gap - corner.x}" y="${row * gap - corner.y}" width="${gap}" height="${gap}" fill="${kind ? '#E9E3D8' : '#D3E6C6'}"/>`,
    )
    .join('')
}

/** The labels would overlap. */
const isClose = (one: Corner, other: Corner) => Math.abs(one.x - other.x) < 90 && Math.abs(one.y - other.y) < 32

/** Includes labels that extend into this tile from the neighbouring ones. */
function names(z: number, corner: Corner) {
  if (z < 11) return ''
  return places
    .map(place => ({ name: place.name, at: toPixels(place, z) }))
    .filter(({ at }, index, all) => !all.slice(0, index).some(one => isClose(one.at, at)))
    .map(({ name, at }) => ({ name, x: at.x - corner.x, y: at.y - corner.y }))
    .filter(({ x, y }) => x > -120 && x < SIDE + 120 && y > -20 && y < SIDE + 40)
    .map(
      ({ name, x, y }) =>
        `<circle cx="${x}" cy="${y}" r="4" fill="#5B7FA6" stroke="#fff" stroke-width="1.5"/>
        <text x="${x}" y="${y + 18}" font-size="12" text-anchor="middle" fill="#3F4A56" stroke="#fff" stroke-width="3" paint-order="stroke" ${font}>${escapeText(name)}</text>`,
    )
    .join('')
}
