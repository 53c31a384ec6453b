import { formatUrl } from './formatUrl'
import { readLink } from './links'

const own = (path: string) => ({ kind: 'own', path })
const foreign = (url: string) => ({ kind: 'foreign', url })
const unreadable = { kind: 'unreadable' }

test.each([
  ['/items/1/2/3?a=%26#top', own('/items/1/2/3?a=%26')],
  ['https://mall.test', own('/')],
  ['https://Mall.test:8443/shops/8?x=1', own('/shops/8?x=1')],
  ['//mall.test/cart', own('/cart')],
  ['https://other.site/?u=https://mall.test/', foreign('https://other.site/?u=https://mall.test/')],
  ['//other.site/mall.test', foreign('https://other.site/mall.test')],
  ['https://mall.test.other.site/', foreign('https://mall.test.other.site/')],
  ['https://mall.test@other.site/', foreign('https://mall.test@other.site/')],
  ['https://mall.test\\@other.site/', foreign('https://mall.test\\@other.site/')],
  ['https://mall.test/items/%E0%A4%A', unreadable],
  ['javascript:alert(1)//mall.test', unreadable],
  ['file:///etc/hosts', unreadable],
  ['http://[::1', unreadable],
  ['shops/12/index', unreadable],
  ['', unreadable],
])('%s', (text, link) => expect(readLink(text, 'mall.test')).toEqual(link))

test('a URL is split into its parts', () => {
  expect(formatUrl('https://mall.test:81/a/b?c=1&d#e?f')).toEqual({
    protocol: 'https',
    hostname: 'mall.test',
    pathname: '/a/b',
    search: '?c=1&d',
    querystring: 'c=1&d',
    hash: '#e?f',
    url: '/a/b?c=1&d',
  })
  expect(formatUrl('vorq://items/1')).toMatchObject({ hostname: '', pathname: '/', url: '/' })
})
