import { toNativeUrl } from './toNativeUrl'

test.each([
  ['https://a.test/图 [1].pdf?a={2}|3#x', 'https://a.test/%E5%9B%BE%20%5B1%5D.pdf?a=%7B2%7D%7C3#x'],
  ['https://a.test/%E5%9B%BE[1]%20100%.pdf', 'https://a.test/%E5%9B%BE%5B1%5D%20100%25.pdf'],
  ['file:///album/a%20b[1].jpg', 'file:///album/a%20b[1].jpg'],
])('%s is encoded once', (url, encoded) => expect(toNativeUrl(url)).toBe(encoded))
