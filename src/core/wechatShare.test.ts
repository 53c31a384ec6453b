import { flow } from './operations'
import { injectDefaultWechatShare, injectWechatShareWithCustom } from './wechatShare'

let mockInside = true
jest.mock('@/platform/flags', () => ({
  get isWechat() {
    return mockInside
  },
}))
jest.mock('./operations', () => ({ flow: jest.fn(async () => ({ signature: 's' })) }))

const sdk = {
  config: jest.fn(),
  ready: (then: () => void) => then(),
  onMenuShareAppMessage: jest.fn(),
  onMenuShareTimeline: jest.fn(),
  updateAppMessageShareData: jest.fn(),
  updateTimelineShareData: jest.fn(),
}
const open = (pathname: string) =>
  Object.assign(globalThis, {
    wx: sdk,
    location: { pathname, href: `https://mall.test${pathname}`, origin: 'https://mall.test' },
  })

beforeEach(() => jest.clearAllMocks())

test.each([
  ['/index', true],
  ['/activity', false],
  ['/items/3/7', false],
  ['/items/3/7/reviews', true],
])('%s is shared with the default words: %s', async (path, shared) => {
  open(path)
  injectDefaultWechatShare()
  await Promise.resolve()
  expect(sdk.updateTimelineShareData).toHaveBeenCalledTimes(shared ? 1 : 0)
  expect(flow).toHaveBeenCalledTimes(shared ? 1 : 0)
})

test('a page says what it shows; outside WeChat nothing happens', async () => {
  open('/items/3/7')
  injectWechatShareWithCustom({ title: '水泥', desc: '袋装' })
  expect(sdk.onMenuShareAppMessage).toHaveBeenCalledWith(
    expect.objectContaining({ title: '水泥', desc: '袋装', link: 'https://mall.test/items/3/7' }),
  )
  await new Promise(setImmediate)
  expect(sdk.config).toHaveBeenCalledWith(expect.objectContaining({ signature: 's' }))

  mockInside = false
  injectWechatShareWithCustom({ title: '水泥' })
  expect(flow).toHaveBeenCalledTimes(1)
})
