import { NavigationService } from '@/core/navigation'
import type { Row } from '@/shared/cards/Card'
import { RecordPage } from '@/shared/cards/RecordPage'
import { useParams } from '@/shared/page/useParams'
import { handRow } from '@/shared/reading/handedRow'
import { useRecord } from '@/shared/reading/useRecord'
import type { Fact } from '@/shared/rules/Facts'
import { targets } from '@/shared/rules/targets'
import { day, joined, word } from '@/shared/rules/terms'
import { DELIVERY_SEC_TYPES_MAP } from '@/vocabulary/deliveryTypes'
import { labelOf } from '@/vocabulary/dictionary'
import { PAYMENT_METHODS_MAP } from '@/vocabulary/payments'
import { APPLY_AREA_TYPE_MAP, APPLY_CUSTOMER_GROUP_TYPE_MAP } from '@/vocabulary/promotionRules'
import { REBATE_RULE_TYPE_MAP } from '@/vocabulary/rebateRules'
import { rebateCards } from './rebateCards'
import { type ClientScope, getRebateDetail, type RebateClientLine, type RebateRule } from './service'
import { LEVEL_OBJECT_MAP } from './words'

declare module '@/shared/reading/handedRow' {
  interface HandedRows {
    RebateDetail: RebateRule
  }
}

export default function RebateDetail() {
  const { id = '' } = useParams('RebateDetail')
  const rule = useRecord({ getData: getRebateDetail, args: id, enabled: !!id })
  return (
    <RecordPage
      title="返利规则详情"
      of={rule}
      emptyLabel="没有找到该返利规则"
      sections={known => [
        { title: '基本信息', rows },
        targets(known.clientWayList, isSupport(known) ? [included, fee, excluded] : [included, excluded], line => {
          handRow('RebateDetail', id, known)
          // Rules without terms for goods only have amounts for each customer.
          const hasTerms = !!rebateCards[known.rebateRuleType ?? '']
          NavigationService.navigate(hasTerms ? 'RebateDetailLine' : 'RebateDetailAccountPreview', { id, line })
        }),
      ]}
    />
  )
}

const isSupport = ({ rebateRuleType }: RebateRule) => !!rebateRuleType?.startsWith('PROMOTION_SUPPORT')
const isForGoods = (rule: RebateRule) => !isSupport(rule)

const rows: Row<RebateRule>[] = [
  { label: '活动名称', value: ({ rebateRuleName }) => rebateRuleName },
  { label: '活动类型', value: ({ rebateRuleType }) => labelOf(REBATE_RULE_TYPE_MAP, rebateRuleType) },
  day('开始时间', ({ startTime }) => startTime),
  day('结束时间', ({ endTime }) => endTime),
  { label: '适用板块', value: ({ authorizationFromId }) => authorizationFromId?.bizGroupName },
  { label: '适用店铺', value: ({ shops }) => joined(shops?.map(({ shopName }) => shopName)), when: isForGoods },
  {
    label: '适用发货仓库',
    value: ({ applyDeliveryStorehouseList }) => joined(applyDeliveryStorehouseList?.map(({ storehouseName }) => storehouseName)),
    when: isForGoods,
  },
  {
    label: '适用配送方式',
    value: ({ deliveryWayList }) => joined(deliveryWayList?.map(way => labelOf(DELIVERY_SEC_TYPES_MAP, way, ''))),
    when: isForGoods,
  },
  {
    label: '适用支付方式',
    value: ({ paymentWayList }) => joined(paymentWayList?.map(way => labelOf(paymentWays, way, ''))),
    when: isForGoods,
  },
  word('适用流向区域', APPLY_AREA_TYPE_MAP, ({ applyDeliveryAreaType }) => applyDeliveryAreaType, isForGoods),
  {
    label: '适用流向区域',
    value: ({ applyAreaShowList }) => joined(applyAreaShowList?.map(({ districtName }) => districtName)),
    when: ({ applyDeliveryAreaType }) => applyDeliveryAreaType === 'ASSIGN',
  },
  word('适用客户所在地', APPLY_CUSTOMER_GROUP_TYPE_MAP, ({ applyCustomerGroupType }) => applyCustomerGroupType, isForGoods),
  {
    label: '指定适用客户所在地',
    value: ({ applyCustomerGroupList }) => joined(applyCustomerGroupList?.map(({ name }) => name)),
    when: ({ applyCustomerGroupType }) => applyCustomerGroupType === 'ASSIGN',
  },
  { label: '活动备注', value: ({ remark }) => remark },
]
const paymentWays = { ...PAYMENT_METHODS_MAP, REBATE: '返利' }

const scopes = ({ clientScopeList = [] }: RebateClientLine, use: ClientScope['clientUseType']) =>
  clientScopeList.filter(({ clientUseType }) => clientUseType === use).map(({ scopeName }) => scopeName)

const included: Fact<RebateClientLine> = {
  label: '活动对象',
  value: line => {
    const names = scopes(line, 'WHITE')
    return joined(line.clientType === 'LEVEL' ? names.map(name => labelOf(LEVEL_OBJECT_MAP, name, '')) : names)
  },
}
const fee: Fact<RebateClientLine> = { label: '推广费用', value: ({ promotionAmt }) => promotionAmt }
const excluded: Fact<RebateClientLine> = { label: '排除对象', value: line => joined(scopes(line, 'BLACK')) }
