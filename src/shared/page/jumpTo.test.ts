import { NavigationService } from '@/core/navigation'
import { initRequestConfig } from '@/core/request'
import { jumpTo } from './jumpTo'

jest.mock('@/shared/dialogs/dialogs', () => ({ errorModal: jest.fn() }))

const host = 'mall.test'
const sent: string[] = []
const opened: unknown[] = []

beforeEach(() => {
  sent.length = opened.length = 0
  initRequestConfig({
    beforeSend: async url => {
      sent.push(url)
      throw new Error('offline')
    },
    timeout: 1,
    onReceive: () => {},
    convertData: body => body,
    onError: () => {},
    onUnauthorized: () => {},
  })
  NavigationService.setNavIntercept((target, params, method) => {
    opened.push([method, target, params].filter(Boolean))
    return true
  })
})

const app = (path: string) => ['replace', { path }]
const web = (uri: string, method = 'replace') => [method, 'WebPage', { title: '扫码', uri }]

test.each([
  ['https://mall.test/', app('/index')],
  ['https://mall.test?a=1', app('/index?a=1')],
  ['https://mall.test/search?word=%26%23#top', app('/search?word=%26%23')],
  ['https://mall.test/activity?path=%2Fshops%2F8%3Fa%3D1&b=2', app('/shops/8?a=1')],
  ['https://mall.test/activity?path=/shops/8', app('/shops/8')],
  ['https://mall.test/activity?path=https://other.cn/', web('https://other.cn/')],
  ['HTTPS://Mall.test/items/1/2', app('/items/1/2')],
  ['https://192.168.0.9/价目(1),2.pdf', web('https://192.168.0.9/价目(1),2.pdf')],
  ['https://other.cn/?from=mall.test', web('https://other.cn/?from=mall.test')],
  [
    'https://other.cn/api/vantle/app/inject/upgradeKey?h=mall.test',
    web('https://other.cn/api/vantle/app/inject/upgradeKey?h=mall.test'),
  ],
  ['https://mall.test/items/%E0%A4%A', 'failed'],
  ['/items/1/2/3', 'failed'],
  ['13800138000', 'failed'],
])('a scanned %s opens %j', (path, target) => {
  jumpTo({ path, host, title: '扫码', action: 'replace', failCallback: () => opened.push('failed') })
  expect(opened).toEqual([target])
  expect(sent).toEqual([])
})

test('a path from a message opens its page', () => {
  jumpTo({ path: '/items/1/2/3', host })
  expect(opened).toEqual([['navigate', { path: '/items/1/2/3' }]])
})

test("an upgrade key is only sent to the mall's own host", async () => {
  const path = 'https://mall.test/api/vantle/app/inject/upgradeKey?key=1'
  jumpTo({ path, host, title: '扫码', action: 'replace' })
  await Promise.resolve()
  expect(opened).toEqual([web(path, 'navigate')])
  expect(sent).toEqual(['/api/vantle/app/inject/upgradeKey?key=1'])
})
