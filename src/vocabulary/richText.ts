import { Dimensions } from 'react-native'
import { cdnPath } from './pictures'

/** Makes an article from the server fit a phone: pictures in the page's width, tables with lines, no breaks without a line. */
export function formatHtmlString(html = '', { imgWidth = 0 } = {}) {
  const width = (imgWidth || Dimensions.get('window').width) - 24
  const fitted = withoutEmptyLines(html).replace(/<img\s(?:[^>]*?\s)?src=(["'])(.*?)\1[^>]*>/gi, (_, __, src: string) => {
    // The article stands in a frame of its own, where "//" alone leads nowhere.
    const address = cdnPath({ src: src.replace(/^\/\//, 'https://').replaceAll('&amp;', '&'), width })
    return `<img style="max-width: 100%;" src="${escapeAttribute(address)}">`
  })
  return formatHtmlTableString(fitted)
}

/** Editors leave breaks in empty paragraphs and around pictures, which stand on lines of their own. */
const withoutEmptyLines = (html: string) =>
  html
    .replace(/(<(p|div)\b[^>]*>\s*)(?:<br>\s*)+(?=<\/\2>)/gi, '$1')
    .replace(/(<img\b[^>]*>\s*)(?:<br>\s*)+|(?:<br>\s*)+(?=<img\b)/gi, '$1')

/** A table that is wider than the page scrolls by itself. */
export const formatHtmlTableString = (html = '') =>
  html
    .replace(
      /<table\b/g,
      '<div style="overflow-x: auto;"><table style="border-collapse: collapse; border-spacing: 0; table-layout: auto; width: 100%;"',
    )
    .replaceAll('</table>', '</table></div>')
    // A repeated attribute does not count: what the cell says of itself goes into the same one.
    .replace(
      /<td\b(?:\s+style="([^"]*)")?/g,
      (_, own = '') => `<td style="border: 1px solid #ddd; padding: 4px; text-align: left; min-width: 60px;${own}"`,
    )

/** For the page around an article: editors at computers write texts of a fixed width. Tables keep theirs, and scroll. */
export const FITTING = `body * { max-width: 100% !important; box-sizing: border-box }
table, table * { max-width: none !important }
pre { white-space: pre-wrap }`

const escapeAttribute = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;').replaceAll('>', '&gt;')
