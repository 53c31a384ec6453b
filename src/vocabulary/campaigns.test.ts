import { getCartProductPromoTag } from './campaigns'

const campaign = (playType: string, satisfied = true) => ({ satisfied, benefitCampaignLink: { playType } })

test.each([
  ['PREFERENTIAL_GIFT', undefined, '赠品', '#CC342C'],
  ['PREFERENTIAL_EXCHANGE', campaign('SECKILL', false), '换购', '#CC342C'],
  ['PREFERENTIAL_GIFT', campaign('STRAIGHT_DOWN'), '直降', '#53C26B'],
  ['DEFAULT', { benefitCampaignLink: { playType: 'STRAIGHT_DOWN' } }, '直降', '#53C26B'],
  ['DEFAULT', campaign('FULL_GIFT'), undefined, undefined],
  ['DEFAULT', undefined, undefined, undefined],
])('the tag of a %s line in %j is %s', (cartLineSourceDict, matchedSkuCampaign, text, bgColor) => {
  const tag = getCartProductPromoTag({ cartLineSourceDict, matchedSkuCampaign })
  expect([tag?.text.defaultMessage, tag?.bgColor]).toEqual([text, bgColor])
})
