/** Chinese keyboards may type "２。５" for 2.5. Leaves everything else alone, since changing unfinished pinyin would end it. */
export const toHalfWidth = (text: string) =>
  text.replace(/[！-～]/g, char => String.fromCharCode(char.charCodeAt(0) - 0xfee0)).replace(/。/g, '.')
