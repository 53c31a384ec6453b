import { Dimensions } from 'react-native'
import { cdnPath } from './pictures'

/** Adapts an article's HTML to phones: scales pictures to the page width, adds table borders, removes empty lines. */
export function formatHtmlString(html = '', { imgWidth = 0 } = {}) {
  const width = (imgWidth || Dimensions.get('window').width) - 24
  const fitted = withoutEmptyLines(html).replace(/<img\s(?:[^>]*?\s)?src=(["'])(.*?)\1[^>]*>/gi, (_, __, src: string) => {
    // The article is rendered in its own frame, where protocol-relative addresses do not work.
    const address = cdnPath({ src: src.replace(/^\/\//, 'https://').replaceAll('&amp;', '&'), width })
    return `<img style="max-width: 100%;" src="${escapeAttribute(address)}">`
  })
  return formatHtmlTableString(fitted)
}

/** Removes line breaks in empty paragraphs and around pictures, which are block elements anyway. */
const withoutEmptyLines = (html: string) =>
  html
    .replace(/(<(p|div)\b[^>]*>\s*)(?:<br>\s*)+(?=<\/\2>)/gi, '$1')
    .replace(/(<img\b[^>]*>\s*)(?:<br>\s*)+|(?:<br>\s*)+(?=<img\b)/gi, '$1')

/** Makes wide tables scroll inside the page. */
export const formatHtmlTableString = (html = '') =>
  html
    .replace(
      /<table\b/g,
      '<div style="overflow-x: auto;"><table style="border-collapse: collapse; border-spacing: 0; table-layout: auto; width: 100%;"',
    )
    .replaceAll('</table>', '</table></div>')
    // Browsers ignore a repeated attribute, so the cell's own style is merged.
    .replace(
      /<td\b(?:\s+style="([^"]*)")?/g,
      (_, own = '') => `<td style="border: 1px solid #ddd; padding: 4px; text-align: left; min-width: 60px;${own}"`,
    )

/** Overrides fixed widths in articles written for desktops. Tables keep their width and scroll. */
export const FIT_TO_PAGE_CSS = `body * { max-width: 100% !important; box-sizing: border-box }
table, table * { max-width: none !important }
pre { white-space: pre-wrap }`

const escapeAttribute = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;').replaceAll('>', '&gt;')
