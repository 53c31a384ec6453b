import { NavigationService } from '@/core/navigation'
import type { Row } from '@/shared/cards/Card'
import { RecordPage } from '@/shared/cards/RecordPage'
import { useParams } from '@/shared/page/useParams'
import { handRow } from '@/shared/reading/handedRow'
import { useRecord } from '@/shared/reading/useRecord'
import type { Fact } from '@/shared/rules/Facts'
import { targets } from '@/shared/rules/targets'
import { day, joined, word, yesOrNo } from '@/shared/rules/terms'
import { DELIVERY_SEC_TYPES_MAP } from '@/vocabulary/deliveryTypes'
import { labelOf } from '@/vocabulary/dictionary'
import { APPLY_AREA_TYPE_MAP, APPLY_CUSTOMER_GROUP_TYPE_MAP, PROMOTION_CAMPAIGN_TYPE_MAP } from '@/vocabulary/promotionRules'
import { getPromotionDetail, type PromotionCampaign, type PromotionRuleLine } from './service'
import { EXAMINE_SCOPE_TYPE_DICT, GIFT_RULE_TYPE_DICT, GIFT_TYPE_DICT } from './words'

declare module '@/shared/reading/handedRow' {
  interface HandedRows {
    PromotionDetail: PromotionCampaign
  }
}

export default function PromotionDetail() {
  const { id = '' } = useParams('PromotionDetail')
  const campaign = useRecord({ getData: getPromotionDetail, args: id, enabled: !!id })
  return (
    <RecordPage
      title="促销规则详情"
      of={campaign}
      emptyLabel="没有找到该促销规则"
      sections={known => [
        { title: '基本信息', rows },
        targets(known.promotionRuleAssembleTOList, facts, line => {
          handRow('PromotionDetail', id, known)
          NavigationService.navigate('PromotionDetailLine', { id, line })
        }),
      ]}
    />
  )
}

const isOf =
  (...types: PromotionCampaign['promotionCampaignType'][]) =>
  ({ promotionCampaignType }: PromotionCampaign) =>
    types.includes(promotionCampaignType)
const reduces = isOf('IMMEDIATELY_REDUCE', 'REACH_REDUCE')

const rows: Row<PromotionCampaign>[] = [
  { label: '活动名称', value: ({ promotionCampaignName }) => promotionCampaignName },
  word('活动类型', PROMOTION_CAMPAIGN_TYPE_MAP, ({ promotionCampaignType }) => promotionCampaignType),
  day('开始时间', ({ promotionCampaignStartTime }) => promotionCampaignStartTime),
  day('结束时间', ({ promotionCampaignEndTime }) => promotionCampaignEndTime),
  { label: '适用板块', value: ({ applyPlate }) => applyPlate?.bizGroupName },
  { label: '适用店铺', value: ({ applyShopList }) => joined(applyShopList?.map(({ shopName }) => shopName)) },
  word('适用流向区域范围指定', APPLY_AREA_TYPE_MAP, ({ applyFlowAreaType }) => applyFlowAreaType),
  {
    label: '适用流向区域',
    value: ({ applyFlowAreaShowList }) => joined(applyFlowAreaShowList?.map(({ districtName }) => districtName)),
    when: ({ applyFlowAreaType }) => applyFlowAreaType === 'ASSIGN',
  },
  word('适用客户所在地范围指定', APPLY_CUSTOMER_GROUP_TYPE_MAP, ({ applyCustomerGroupType }) => applyCustomerGroupType),
  {
    label: '适用客户所在地',
    value: ({ applyCustomerGroupList }) => joined(applyCustomerGroupList?.map(({ name }) => name)),
    when: ({ applyCustomerGroupType }) => applyCustomerGroupType === 'ASSIGN',
  },
  {
    label: '适用配送方式',
    value: ({ deliveryWay }) => joined(deliveryWay?.map(way => labelOf(DELIVERY_SEC_TYPES_MAP, way, ''))),
  },
  word('考核范围', EXAMINE_SCOPE_TYPE_DICT, ({ examineScope }) => examineScope, isOf('REACH_REDUCE')),
  word('赠送类型', GIFT_TYPE_DICT, ({ giftType }) => giftType, isOf('FULL_GIFT')),
  word('买赠类型', GIFT_RULE_TYPE_DICT, ({ giftRuleType }) => giftRuleType, isOf('FULL_GIFT')),
  { label: '活动备注', value: ({ campaignRemark }) => campaignRemark },
  yesOrNo('是否可与其他促销活动叠加', ({ isSuperposition }) => isSuperposition),
  yesOrNo('立减部分销量是否算进月返', ({ figureInMonthRebate }) => figureInMonthRebate, reduces),
  yesOrNo('月返金额是否统计立减部分销量', ({ isStatisticsDiscountCount }) => isStatisticsDiscountCount, reduces),
]

const facts: Fact<PromotionRuleLine>[] = [
  { label: '活动对象', value: ({ objAssembleTOList }) => joined(objAssembleTOList?.map(({ name }) => name)) },
  { label: '排除对象', value: ({ blackEntityList }) => joined(blackEntityList?.map(({ entityName }) => entityName)) },
]
