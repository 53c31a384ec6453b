import { formatHtmlString } from './richText'

test('pictures fit the page, and their address cannot break out of its attribute', () => {
  const html = `a<br>b<br/><IMG alt="x" data-src="no" src='//p.test/1.png?a=1&amp;b="onerror="' width=900><img alt="no source">`
  expect(formatHtmlString(html, { imgWidth: 124 })).toBe(
    'ab<br/><img style="max-width: 100%;" src="https://p.test/1.png?a=1&amp;b=&quot;onerror=&quot;&amp;x-oss-process=image/resize,w_200">' +
      '<img alt="no source">',
  )
})

test('tables and their cells get lines, and cells keep their own look', () => {
  expect(formatHtmlString('<table><td>1</td><td style="color: red">2</td></table>')).toMatch(
    /<table style=".*?100%;"><td style="border: [^"]*">1<\/td><td style="border: [^"]*;color: red">2<\/td><\/table>/,
  )
})
