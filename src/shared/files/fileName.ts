/** The file name in an address, without the query. */
export function fileNameOf(url: string) {
  const name =
    url
      .replace(/[?#].*$/s, '')
      .split('/')
      .at(-1) ?? ''
  try {
    return decodeURIComponent(name).replace(/[\\/]/g, '_') || 'file'
  } catch {
    return name
  }
}
