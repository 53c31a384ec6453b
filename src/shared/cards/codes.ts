import JsBarcode from 'jsbarcode'
import { create } from 'qrcode'

/** A code as one path, on a canvas as wide as it has modules. */
export type Code = { modules: number; path: string }

/** Modules left free around a QR code: scanners find it by its edge. */
const QUIET = 2

export function drawSquares(text: string): Code {
  const { size, data } = create(text, { errorCorrectionLevel: 'M' }).modules
  const rows = Array.from({ length: size }, (_, y) => runs(data.slice(y * size, (y + 1) * size), QUIET, y + QUIET))
  return { modules: size + 2 * QUIET, path: rows.join('') }
}

/** Nothing for a text that this kind of barcode has no bars for. */
export function drawBars(text: string, format: string): Code {
  const drawn: { encodings?: { data: string }[] } = {}
  JsBarcode(drawn, text, { format, valid: () => {} })
  const bars = [...(drawn.encodings ?? []).map(encoding => encoding.data).join('')].map(Number)
  return { modules: bars.length, path: runs(bars, 0, 0) }
}

/** Neighbouring dark modules are one rectangle, so that no hairlines show between them. */
function runs(modules: ArrayLike<number>, left: number, y: number) {
  return Array.from(modules)
    .join('')
    .replace(
      /0*(1+)/g,
      (run, dark: string, start: number) => `M${left + start + run.length - dark.length} ${y}h${dark.length}v1h-${dark.length}z`,
    )
    .replace(/0+$/, '')
}
