import type { Row } from '@/shared/cards/Card'
import { ListInCard } from '@/shared/cards/ListInCard'
import type { RecordSection } from '@/shared/cards/RecordPage'
import { column, day, joined, plain, StepTabs, word, yesOrNo } from '@/shared/rules/terms'
import { DELIVERY_SEC_TYPES_MAP } from '@/vocabulary/deliveryTypes'
import { labelOf } from '@/vocabulary/dictionary'
import { CAMPAIGN_PRICE_TYPE_DICT, type CampaignType, DISCOUNT_TYPE_DICT, RULE_TYPE_DICT } from '@/vocabulary/promotionRules'
import { GiftTable } from './GiftTable'
import type { CampaignTerms, Gift } from './service'
import {
  ASSESS_TYPE_DICT,
  CLIENT_STATISTIC_TYPE_DICT,
  DISCOUNT_QUOTA_MSG,
  DISCOUNT_QUOTA_UNIT,
  DISCOUNT_REACH_TYPE_DICT,
  MATCH_RULE_TYPE_DICT,
  TOTAL_DISCOUNT_LIMIT_TYPE,
} from './words'

type Terms = CampaignTerms
type Rows = readonly Row<Terms>[]

const isOnce = ({ ruleType }: Terms) => ruleType === 'ONCE'
const isStair = ({ ruleType }: Terms) => ruleType === 'STAIR'
const isRepeated = ({ ruleType }: Terms) => ruleType === 'ONCE' || ruleType === 'CYCLE'

const quotaName = ({ discountType }: Terms, unknown = '-') => labelOf(DISCOUNT_QUOTA_MSG, discountType, unknown)
const quota = ({ discountType }: Terms, value = 0) => `${value}${labelOf(DISCOUNT_QUOTA_UNIT, discountType, '')}`

// Rows shared by several types of campaigns

const matching = word<Terms>('匹配逻辑', MATCH_RULE_TYPE_DICT, ({ matchRuleType }) => matchRuleType)
const discountWay = word<Terms>('优惠方式', DISCOUNT_TYPE_DICT, ({ discountType }) => discountType)
const ruleType = word<Terms>('规则类型', RULE_TYPE_DICT, terms => terms.ruleType)
const unit = plain<Terms>('优惠单位', terms => terms.unit?.unitName)
const reached = (when: Row<Terms>['when']) => plain<Terms>('达量销售量', ({ reachSalesCount }) => reachSalesCount, when)
const onceQuota: Row<Terms> = {
  label: terms => quotaName(terms),
  value: terms => quota(terms, terms.discountQuota),
  when: isOnce,
}
const percentOf = word<Terms>(
  '优惠价格类型',
  CAMPAIGN_PRICE_TYPE_DICT,
  ({ campaignPriceType }) => campaignPriceType,
  ({ discountType }) => discountType === 'PERCENT_DISCOUNT',
)

type Step = NonNullable<Terms['ladderRuleList']>[number]
const stepColumns = [
  column<Step>('阶梯开始数量', ({ ladderBeginCount }) => ladderBeginCount),
  column<Step>('阶梯结束数量', ({ ladderEndCount }) => ladderEndCount),
]
const ladder: Row<Terms> = {
  draw: terms => (
    <ListInCard
      title="阶梯"
      dataList={terms.ladderRuleList}
      fields={[...stepColumns, column<Step>(quotaName(terms), step => quota(terms, step.ladderDiscountQuota))]}
    />
  ),
  when: isStair,
}

const countsPieces = 'TOTAL_DISCOUNT_COUNT_LIMIT'

const immediateReduce: Rows = [
  matching,
  word('活动期间限制条件', TOTAL_DISCOUNT_LIMIT_TYPE, ({ joinCampaignCondition }) => joinCampaignCondition),
  {
    label: '参与活动总量上限',
    value: ({ joinCampaign }) => joinCampaign,
    when: ({ joinCampaignCondition }) => joinCampaignCondition,
  },
  word('单笔订单限制条件', TOTAL_DISCOUNT_LIMIT_TYPE, ({ restrictedCondition }) => restrictedCondition),
  plain(
    '单笔订单限制条件',
    ({ singleUpperLimit }) => singleUpperLimit,
    ({ restrictedCondition }) => restrictedCondition,
  ),
  plain(
    '限制单位',
    ({ countLimitUnit }) => countLimitUnit?.unitName,
    terms => terms.joinCampaignCondition === countsPieces || terms.restrictedCondition === countsPieces,
  ),
  discountWay,
  unit,
  ruleType,
  onceQuota,
  percentOf,
  ladder,
]

const reachReduce: Rows = [
  matching,
  word('考核条件', ASSESS_TYPE_DICT, ({ assessType }) => assessType),
  discountWay,
  ruleType,
  reached(isOnce),
  onceQuota,
  percentOf,
  unit,
  ladder,
]

const fullGift: Rows = [
  matching,
  word('买赠条件', ASSESS_TYPE_DICT, ({ giftConditionType }) => giftConditionType),
  yesOrNo(
    '是否限制下单日期',
    ({ isLimitOrderDate }) => isLimitOrderDate,
    ({ giftConditionType }) => giftConditionType === 'SALES_DELIVERY_ASSESS',
  ),
  day(
    '下单开始日期',
    ({ orderStartDate }) => orderStartDate,
    ({ isLimitOrderDate }) => isLimitOrderDate,
  ),
  day(
    '下单结束日期',
    ({ orderEndDate }) => orderEndDate,
    ({ isLimitOrderDate }) => isLimitOrderDate,
  ),
  word('赠送方式', RULE_TYPE_DICT, terms => terms.ruleType),
  reached(terms => !isStair(terms)),
  unit,
  yesOrNo('赠品是否与主产品一致', ({ giftIsMain }) => giftIsMain),
  plain(
    '赠送数量',
    ({ giveSkuCount }) => giveSkuCount,
    terms => terms.giftIsMain && isRepeated(terms),
  ),
  { label: '赠品配送方式', value: ({ giftDeliveryWay }) => labelOf(DELIVERY_SEC_TYPES_MAP, giftDeliveryWay) },
  {
    draw: ({ ladderRuleList, giftIsMain }) => (
      <ListInCard
        title="阶梯"
        dataList={ladderRuleList}
        fields={[
          ...stepColumns,
          ...(giftIsMain ? [column<Step>('数量', ({ ladderDiscountQuota = 0 }) => `${ladderDiscountQuota}元`)] : []),
        ]}
      />
    ),
    when: isStair,
  },
  {
    draw: ({ giftAssembleTO }) => (
      <StepTabs title="赠送商品" steps={giftAssembleTO?.data} nameOf={({ desc }) => desc}>
        {({ stage }) => <ListInCard dataList={stage} fields={stageColumns} />}
      </StepTabs>
    ),
    when: terms => !terms.giftIsMain && isStair(terms),
  },
  {
    draw: ({ giftItemList }) => <GiftTable title="赠送商品" gifts={giftItemList} />,
    when: terms => !terms.giftIsMain && isRepeated(terms),
  },
]
const stageColumns = [
  column<Gift>('赠品名称', ({ name }) => name),
  column<Gift>('赠品数量', ({ giveSkuCount }) => giveSkuCount),
  column<Gift>('赠品单位', ({ giftUnit }) => giftUnit?.unitName),
]

const combination: Rows = [
  plain('捆绑销售比例', ({ bundlingRatio }) => bundlingRatio),
  discountWay,
  {
    label: terms => `主商品${quotaName(terms, '优惠额度')}`,
    value: terms => quota(terms, terms.mainSkuDiscountAmount),
  },
  unit,
  plain('绑定商品优惠单位', ({ bindUnit }) => bindUnit?.unitName),
  {
    label: terms => `捆绑商品${quotaName(terms, '优惠额度')}`,
    value: terms => quota(terms, terms.bindSkuDiscountAmount),
  },
  percentOf,
]

const prePromotion: Rows = [
  matching,
  word('优惠达量方式', DISCOUNT_REACH_TYPE_DICT, ({ discountReachType }) => discountReachType),
  plain('优惠达量条件', ({ discountReachCondition }) => discountReachCondition),
  word('客户统计维度', CLIENT_STATISTIC_TYPE_DICT, ({ clientStatisticType }) => clientStatisticType),
  {
    label: '不满足条件时返利扣除的经销商',
    value: ({ deductDealer }) => joined(deductDealer?.map(({ entityName }) => entityName)),
    when: ({ clientStatisticType }) => clientStatisticType === 'AREA',
  },
  discountWay,
  percentOf,
  { label: '优惠额度', value: ({ discountQuota = 0 }) => discountQuota },
  unit,
]

/** Sections for the terms, by type of campaign. */
export const campaignCards: Record<CampaignType, RecordSection<Terms>[]> = {
  IMMEDIATELY_REDUCE: [{ title: '活动规则', rows: immediateReduce }],
  REACH_REDUCE: [{ title: '活动规则', rows: reachReduce }],
  FULL_GIFT: [
    { title: '活动规则', rows: fullGift },
    {
      // The tiers only list the names of their gifts.
      title: '赠送商品',
      rows: [{ draw: ({ giftItemList }) => <GiftTable gifts={giftItemList} /> }],
      when: terms => !terms.giftIsMain && isStair(terms) && terms.giftItemList?.length,
    },
  ],
  COMBINATION: [
    {
      title: '活动规则',
      subTitle: '捆绑销售比例：商品组/捆绑商品组小于等于填写的值时，进行优惠！',
      rows: combination,
    },
  ],
  PRE_PROMOTION: [{ title: '活动规则', rows: prePromotion }],
}
