import { createStyle } from './style'

/** The five text styles. Use them directly, or spread them into a style sheet: `name: { ...texts.strong, flex: 1 }`. */
export const texts = createStyle({
  /** Titles of cards, sections and sheets. */
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: '$colorText' },
  /** The most important text of a row: a name, a shop. */
  strong: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: '$colorText' },
  body: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  /** Small, but important: a variant, a quantity, an address. */
  detail: { fontSize: 12, lineHeight: 18, color: '$colorBtnText' },
  /** Small and optional: a caption, a hint. */
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
})
