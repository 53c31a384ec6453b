/**
 * Says for each of our names what is drawn, one layer over the other:
 *   'check'                 a line drawing of the icon set
 *   'filled/star'           a solid one
 *   'brand/wechat'          a brand's mark
 *   { draw, color }         the same in a colour of its own
 *   { d, color, solid }     a path of our own, on a canvas of 24 by 24
 */
export type IconTable = Record<string, Layer | Layer[]>
export type Layer = string | { draw?: string; d?: string; color?: string; solid?: boolean }
