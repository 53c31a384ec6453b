/** Coloured tiles with a word on them, which need no server. */
export function picture(word: string, color: string) {
  const text = `<text x="50%" y="50%" fill="#fff" font-size="28" text-anchor="middle" dominant-baseline="middle">${word}</text>`
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="375" height="148"><rect width="375" height="148" fill="${color}"/>${text}</svg>`
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`
}
