import type { ChannelInfo } from '@/platform/socialShare'
import { channelsOf, contentFor, type Shared } from './shared'

const item: Shared = {
  kind: 'item',
  title: '雪山白砖',
  text: '',
  url: 'https://mall.test/items/1/2?dId=8001',
  image: '//cdn.test/a.png',
}

test.each([
  ['wechat', 'poster', { shareType: 'image', image: 'poster.png', url: item.url }],
  ['sina', 'poster', { shareType: 'image', image: 'poster.png', url: '' }],
  ['wechat_circle', 'link', { shareType: 'webpage', image: expect.stringContaining('w_'), url: item.url }],
  ['sina', 'link', { shareType: 'webpage', image: 'https://cdn.test/a.png', url: '' }],
] as const)('%s gets the right payload for a %s', (channel, mode, expected) => {
  const content = contentFor(channel, mode, item, 'poster.png')
  expect(content).toMatchObject(expected)
  expect('shrinkImage' in content).toBe(mode === 'poster' || channel === 'sina')
})

test('offers the channels of installed apps, including WeChat Moments', () => {
  const info = (channel: ChannelInfo['channel'], isThere: boolean, subChannel?: ChannelInfo['subChannel']) => ({
    channel,
    isChannelAppInstall: isThere,
    isSupportShare: isThere,
    subChannel,
  })
  expect(channelsOf([info('sina', true), info('wechat', true, ['wechat_circle'])])).toEqual(['sina', 'wechat', 'wechat_circle'])
  expect(channelsOf([info('wechat', false, ['wechat_circle']), info('sina', true)])).toEqual(['sina'])
})
