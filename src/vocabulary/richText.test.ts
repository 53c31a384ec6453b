import { formatHtmlString } from './richText'

test('scales pictures to the page, and escapes their address', () => {
  const html = `a<br/><IMG alt="x" data-src="no" src='//p.test/1.png?a=1&amp;b="onerror="' width=900><img alt="no source">`
  expect(formatHtmlString(html, { imgWidth: 124 })).toBe(
    'a<br/><img style="max-width: 100%;" src="https://p.test/1.png?a=1&amp;b=&quot;onerror=&quot;&amp;x-oss-process=image/resize,w_200">' +
      '<img alt="no source">',
  )
})

test.each([
  ['客服：<br>010-1234<br>010-5678', '客服：<br>010-1234<br>010-5678'],
  ['<p>一</p><p style="x"><br></p><div> <br><br> </div><p>二<br>三</p>', '<p>一</p><p style="x"></p><div> </div><p>二<br>三</p>'],
  ['一<br><img alt="x"><br><br>二<br>三', '一<img alt="x">二<br>三'],
])('keeps line breaks, but removes empty lines: %s', (html, shown) => expect(formatHtmlString(html)).toBe(shown))

test('adds borders to tables, and keeps the styles of their cells', () => {
  expect(formatHtmlString('<table><td>1</td><td style="color: red">2</td></table>')).toMatch(
    /<table style=".*?100%;"><td style="border: [^"]*">1<\/td><td style="border: [^"]*;color: red">2<\/td><\/table>/,
  )
})
