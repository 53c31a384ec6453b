import { createStyle } from './style'

/** The five kinds of text, to be used as they are or spread into a style sheet: `name: { ...texts.strong, flex: 1 }`. */
export const texts = createStyle({
  /** What a card, a section or a sheet is called. */
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: '$colorText' },
  /** What a buyer looks for first in a row: a name, a shop. */
  strong: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: '$colorText' },
  body: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  /** Small, but to be read: a variant, a quantity, an address. */
  detail: { fontSize: 12, lineHeight: 18, color: '$colorBtnText' },
  /** Small, and may be skipped: what a number means, a hint. */
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
})
