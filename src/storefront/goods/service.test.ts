import { request } from '@/core/request'
import { getFeed } from './service'

jest.mock('@/core/request', () => ({ ...jest.requireActual('@/core/request'), request: jest.fn(async () => ({ data: [] })) }))

test.each([
  ['/api/orvane/flow/b2b_item_ItemPrimaryAggSearchFlow', 1],
  ['/api/user/web/login/logout', 0],
  ['/api/orvane/../user/web/login/logout', 0],
])('the custom source %s is requested %i times', async (link, times) => {
  jest.mocked(request).mockClear()
  await getFeed('custom', link, {})
  expect(request).toHaveBeenCalledTimes(times)
})
