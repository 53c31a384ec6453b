/**
 * Maps the names of icons to their layers, from bottom to top:
 *   'check'                 an outlined icon of the icon set
 *   'filled/star'           a filled one
 *   'brand/wechat'          a brand's logo
 *   { draw, color }         either of these in another colour
 *   { d, color, solid }     a custom path in a view box of 24 x 24
 */
export type IconTable = Record<string, Layer | Layer[]>
export type Layer = string | { draw?: string; d?: string; color?: string; solid?: boolean }
