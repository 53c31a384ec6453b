/** Chinese keyboards may type "２。５" for 2.5. */
export const toHalfWidth = (text: string) => text.normalize('NFKC').replace(/。/g, '.')
