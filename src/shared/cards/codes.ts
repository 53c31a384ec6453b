import JsBarcode from 'jsbarcode'
import { create } from 'qrcode'

/** A code as a single SVG path. `modules`: the width of its canvas. */
export type Code = { modules: number; path: string }

/** The quiet zone around a QR code, which scanners need to find it. */
const QUIET = 2

export function drawSquares(text: string): Code {
  const { size, data } = create(text, { errorCorrectionLevel: 'M' }).modules
  const rows = Array.from({ length: size }, (_, y) => runs(data.slice(y * size, (y + 1) * size), QUIET, y + QUIET))
  return { modules: size + 2 * QUIET, path: rows.join('') }
}

/** Returns an empty code if the format cannot encode the text. */
export function drawBars(text: string, format: string): Code {
  const drawn: { encodings?: { data: string }[] } = {}
  JsBarcode(drawn, text, { format, valid: () => {} })
  const bars = [...(drawn.encodings ?? []).map(encoding => encoding.data).join('')].map(Number)
  return { modules: bars.length, path: runs(bars, 0, 0) }
}

/** Merges adjacent dark modules into one rectangle to avoid hairlines between them. */
function runs(modules: ArrayLike<number>, left: number, y: number) {
  return Array.from(modules)
    .join('')
    .replace(
      /0*(1+)/g,
      (run, dark: string, start: number) => `M${left + start + run.length - dark.length} ${y}h${dark.length}v1h-${dark.length}z`,
    )
    .replace(/0+$/, '')
}
