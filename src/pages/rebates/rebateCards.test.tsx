import { rowTexts } from '../../../test/rowTexts'
import { rebateCards } from './rebateCards'
import type { RebateTerms } from './service'

const fixed = { rebateCalcWay: 'FIXED_AMOUNT' } as const
const percent = { rebateCalcWay: 'SALES_PERCENTAGE' } as const

test.each<[string, RebateTerms, string[], string[]]>([
  [
    'a single step without a value',
    { ...fixed, rebateLadderWay: 'SINGLE', usedReachCalcValue: 0 },
    ['达量完成量 0', '距离达量差值 -', '达量后返利金额 -元'],
    ['享受量上限', '阶梯设置', '达量后优惠额度'],
  ],
  [
    'a repeated step',
    { ...percent, rebateLadderWay: 'LOOP', saleUpperLimit: 8000, reachRebateValue: 2, isLimitOrderTime: true },
    ['享受量上限 8000', '达量后返利金额 2%'],
    ['是否限制下单日期', '下单开始日期'],
  ],
  [
    'tiers',
    { ...percent, rebateLadderWay: 'FULL_LADDER', participationPriceType: ['DEALER_PRICE', 'CONTRACT_PRICE'] },
    ['阶梯设置', '参与活动价格类型 经销价,合同价', '合同下单是否计算返利金额 否', '达量后优惠额度'],
    ['达量计算量', '达量后返利金额', '合并后计算优惠规则'],
  ],
  [
    'combined sales',
    { ...fixed, rebateLadderWay: 'SINGLE', isMergeCalc: true, mergeCalcType: 'ONE_ONLY' },
    ['合并后计算优惠规则 一级独享', '达量后优惠额度'],
    ['达量后返利金额', '合同下单是否计算返利金额'],
  ],
  [
    'for other goods',
    { ...fixed, rebateLadderWay: 'SINGLE', isOtherScopeDiscount: true, otherScopeType: 'ON_TAG' },
    ['其他产品优惠类型 按标签指定规则', '其他产品优惠细则'],
    ['达量后返利金额', '达量后优惠额度'],
  ],
  [
    'by picked-up quantity',
    { reachWay: 'DELIVERY_VOLUME', isLimitOrderTime: true },
    ['是否全部提货 否', '是否限制下单日期 是', '下单开始日期 -'],
    ['达量后返利金额'],
  ],
])('%s', (_, terms, said, unsaid) => {
  const rows = rowTexts(rebateCards.ARRIVAL_QUANTITY?.[0]?.rows ?? [], terms)
  expect(rows).toEqual(expect.arrayContaining(said))
  expect(rows.filter(row => unsaid.includes(row.split(' ')[0] ?? ''))).toEqual([])
})
