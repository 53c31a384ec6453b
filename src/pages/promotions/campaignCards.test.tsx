import type { CampaignType } from '@/vocabulary/promotionRules'
import { rowTexts } from '../../../test/rowTexts'
import { campaignCards } from './campaignCards'
import type { CampaignTerms } from './service'

const ladderRuleList = [{ ladderBeginCount: 0, ladderEndCount: 100, ladderDiscountQuota: 5 }]

test.each<[string, CampaignType, CampaignTerms, string[], string[]]>([
  [
    'one step in percent',
    'IMMEDIATELY_REDUCE',
    { ruleType: 'ONCE', discountType: 'PERCENT_DISCOUNT', discountQuota: 15, campaignPriceType: 'ORDER_PRICE' },
    ['优惠百分比 15%', '优惠价格类型 经销价'],
    ['参与活动总量上限', '限制单位', '阶梯'],
  ],
  [
    'one step in yuan, without a number',
    'REACH_REDUCE',
    { ruleType: 'ONCE', discountType: 'FIX_AMOUNT_DISCOUNT' },
    ['优惠额度 0元', '达量销售量 -'],
    ['优惠价格类型', '阶梯'],
  ],
  [
    'limits, and a ladder',
    'IMMEDIATELY_REDUCE',
    {
      joinCampaignCondition: 'TOTAL_DISCOUNT_AMOUNT_LIMIT',
      joinCampaign: 0,
      restrictedCondition: 'TOTAL_DISCOUNT_COUNT_LIMIT',
      singleUpperLimit: 200,
      countLimitUnit: { unitName: '件' },
      ruleType: 'STAIR',
      discountType: 'TOTAL_SALES_DISCOUNT',
      ladderRuleList,
    },
    ['参与活动总量上限 0', '单笔订单限制条件 200', '限制单位 件', '阶梯'],
    ['优惠额度'],
  ],
  [
    'more of the same item for each tier',
    'FULL_GIFT',
    { ruleType: 'STAIR', giftIsMain: true, giftConditionType: 'SALES_VOLUME_ASSESS', isLimitOrderDate: true, ladderRuleList },
    ['下单开始日期 -', '阶梯'],
    ['是否限制下单日期', '达量销售量', '赠送数量', '赠送商品'],
  ],
  [
    'other goods, repeatedly',
    'FULL_GIFT',
    { ruleType: 'CYCLE', giftConditionType: 'SALES_DELIVERY_ASSESS', reachSalesCount: 50, giveSkuCount: 1 },
    ['是否限制下单日期 否', '达量销售量 50', '赠送商品'],
    ['下单开始日期', '赠送数量', '阶梯'],
  ],
  [
    'a combination',
    'COMBINATION',
    { discountType: 'TOTAL_SALES_DISCOUNT', bundlingRatio: 2, mainSkuDiscountAmount: 3 },
    ['捆绑销售比例 2', '主商品优惠额度 3%', '捆绑商品优惠额度 0%'],
    ['优惠价格类型'],
  ],
  [
    'in advance for an area',
    'PRE_PROMOTION',
    { clientStatisticType: 'AREA', deductDealer: [], discountQuota: 4 },
    ['不满足条件时返利扣除的经销商 -', '优惠额度 4'],
    ['优惠价格类型'],
  ],
])('%s', (_, type, terms, said, unsaid) => {
  const rows = rowTexts(campaignCards[type][0]?.rows ?? [], terms)
  expect(rows).toEqual(expect.arrayContaining(said))
  expect(rows.filter(row => unsaid.includes(row.split(' ')[0] ?? ''))).toEqual([])
})
