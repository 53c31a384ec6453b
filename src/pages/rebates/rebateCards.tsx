import type { Row } from '@/shared/cards/Card'
import { ListInCard } from '@/shared/cards/ListInCard'
import type { RecordSection } from '@/shared/cards/RecordPage'
import { column, day, joined, plain, StepTabs, word, yesOrNo } from '@/shared/rules/terms'
import { labelOf } from '@/vocabulary/dictionary'
import { CLIENT_TYPE_MAP, RULE_CONFIG_TYPE_MAP } from '@/vocabulary/promotionRules'
import { OtherScopes, unitColumn } from './OtherScopes'
import type { ClientQuota, OtherScope, RebateTerms } from './service'
import {
  EXAMINE_BATCH_REACH_WAY_MAP,
  isLadder,
  isSingleStep,
  LEVEL_OBJECT_MAP,
  REBATE_CALC_PRICE,
  REBATE_CALC_TYPE_DICT,
  REBATE_CALC_WAY_DICT,
  REBATE_LADDER_WAY_MAP,
  REBATE_MERGE_CALC_TYPE_DICT,
  REBATE_PRICE_TYPE_MAP,
} from './words'

type Terms = RebateTerms
type Rows = readonly Row<Terms>[]

const hasSteps = ({ rebateLadderWay }: Terms) => isLadder(rebateLadderWay)
const isPercent = ({ rebateCalcWay }: Terms) => rebateCalcWay === 'SALES_PERCENTAGE'
const isCounted = (terms: Terms) => isPercent(terms) || terms.rebateCalcWay === 'FIXED_AMOUNT'
/** The same value for all customers, and for the goods themselves. */
const isPlain = ({ isOtherScopeDiscount, isMergeCalc }: Terms) => !isOtherScopeDiscount && !isMergeCalc
const isByDelivery = ({ reachWay }: Terms) => reachWay === 'DELIVERY_VOLUME'
/** Tiers or customers have their own values. */
const hasQuotas = (terms: Terms) => isCounted(terms) && !terms.isOtherScopeDiscount

const unitOf = (terms: Terms) => (isPercent(terms) ? '%' : '元')
const quota = (terms: Terms, value?: number) => value !== undefined && `${value}${unitOf(terms)}`

const reachWay = word<Terms>('优惠达量方式', EXAMINE_BATCH_REACH_WAY_MAP, terms => terms.reachWay)
const calcWay = word<Terms>('优惠计算方式', REBATE_CALC_WAY_DICT, ({ rebateCalcWay }) => rebateCalcWay)

type Step = NonNullable<Terms['ladderRuleList']>[number]
const stepColumns = [
  column<Step>('序号', (_, index) => index + 1),
  column<Step>('阶梯开始数量', ({ ladderBeginCount }) => ladderBeginCount),
  column<Step>('阶梯结束数量', ({ ladderEndCount }) => ladderEndCount),
]

/** The customers and their values. Tiers list companies, single steps also types of customers. */
function clientColumns(terms: Terms) {
  const kindOf = ({ clientType }: ClientQuota) => clientType ?? terms.clientType
  const namesOf = (row: ClientQuota) =>
    row.objAssembleTOList?.map(({ name, entityName }) => {
      if (hasSteps(terms)) return entityName || '-'
      return kindOf(row) === 'LEVEL' ? labelOf(LEVEL_OBJECT_MAP, name) : name
    })
  return [
    column<ClientQuota>('客户对象类型', row => labelOf(CLIENT_TYPE_MAP, kindOf(row))),
    column<ClientQuota>('客户对象', row => joined(namesOf(row))),
    column<ClientQuota>(isPercent(terms) ? '阶梯折扣' : '阶梯金额', row => quota(terms, row.reachRebateValue)),
  ]
}

type Range = NonNullable<Terms['ladderRuleTOS']>[number]
const rangeOf = ({ ladderScope, ladderBeginCount = 0, ladderEndCount }: Range) =>
  ladderScope || `${ladderBeginCount}-${ladderEndCount ?? ''}`

const reach: Rows = [
  reachWay,
  word('优惠阶梯方式', REBATE_LADDER_WAY_MAP, ({ rebateLadderWay }) => rebateLadderWay),
  {
    draw: ({ ladderRuleList }) => <ListInCard title="阶梯设置" dataList={ladderRuleList} fields={stepColumns} />,
    when: hasSteps,
  },
  plain(
    '达量计算量',
    ({ reachCalcValue }) => reachCalcValue,
    terms => !hasSteps(terms),
  ),
  { label: '达量完成量', value: ({ usedReachCalcValue }) => usedReachCalcValue },
  { label: '距离达量差值', value: ({ difReachCalcTag }) => difReachCalcTag },
  {
    label: '参与活动价格类型',
    value: ({ participationPriceType }) => joined(participationPriceType?.map(type => labelOf(REBATE_PRICE_TYPE_MAP, type))),
  },
  yesOrNo(
    '合同下单是否计算返利金额',
    ({ contractOrderIsRebate }) => contractOrderIsRebate,
    ({ participationPriceType }) => participationPriceType?.includes('CONTRACT_PRICE'),
  ),
  yesOrNo('是否合并统计销量', ({ isMergeCalc }) => isMergeCalc),
  word(
    '合并后计算优惠规则',
    REBATE_MERGE_CALC_TYPE_DICT,
    ({ mergeCalcType }) => mergeCalcType,
    ({ isMergeCalc }) => isMergeCalc,
  ),
  word('计算优惠类型', REBATE_CALC_TYPE_DICT, ({ calculateDiscountType }) => calculateDiscountType),
  calcWay,
  word('优惠价格类型', REBATE_CALC_PRICE, ({ rebateCalcPrice }) => rebateCalcPrice, isPercent),
  plain(
    '享受量上限',
    ({ saleUpperLimit }) => saleUpperLimit,
    terms => terms.rebateLadderWay === 'LOOP' && isPlain(terms),
  ),
  yesOrNo('是否全部提货', ({ isAllDelivery }) => isAllDelivery, isByDelivery),
  yesOrNo('是否限制下单日期', ({ isLimitOrderTime }) => isLimitOrderTime, isByDelivery),
  day(
    '下单开始日期',
    ({ startOrderTime }) => startOrderTime,
    terms => isByDelivery(terms) && terms.isLimitOrderTime,
  ),
  day(
    '下单结束日期',
    ({ endOrderTime }) => endOrderTime,
    terms => isByDelivery(terms) && terms.isLimitOrderTime,
  ),
  yesOrNo('是否给其他产品优惠', ({ isOtherScopeDiscount }) => isOtherScopeDiscount),
  word(
    '其他产品优惠类型',
    RULE_CONFIG_TYPE_MAP,
    ({ otherScopeType }) => otherScopeType,
    ({ isOtherScopeDiscount }) => isOtherScopeDiscount,
  ),
  {
    label: '达量后返利金额',
    value: terms => `${terms.reachRebateValue || '-'}${unitOf(terms)}`,
    when: terms => isSingleStep(terms.rebateLadderWay) && isCounted(terms) && isPlain(terms),
  },
  plain('计价单位', ({ reachUnit }) => reachUnit?.unitName),
  {
    draw: terms => <OtherScopes title="其他产品优惠细则" terms={terms} />,
    when: ({ isOtherScopeDiscount }) => isOtherScopeDiscount,
  },
  {
    draw: terms => (
      <ListInCard
        title="达量后优惠额度"
        dataList={terms.ladderRuleTOS}
        fields={[
          column<Range>('阶梯', rangeOf),
          column<Range>(isPercent(terms) ? '优惠折扣' : '优惠金额', step => quota(terms, step.reachRebateValue)),
        ]}
      />
    ),
    when: terms => hasQuotas(terms) && !terms.isMergeCalc && hasSteps(terms),
  },
  {
    draw: terms => (
      <StepTabs title="达量后优惠额度" steps={terms.LadderReachRebateValues} nameOf={({ ladderScope }) => ladderScope}>
        {step => <ListInCard dataList={step.preferentialConfigReachRebateValueTOS} fields={clientColumns(terms)} />}
      </StepTabs>
    ),
    when: terms => hasQuotas(terms) && terms.isMergeCalc && hasSteps(terms),
  },
  {
    draw: terms => <ListInCard title="达量后优惠额度" dataList={terms.ladderRuleTOS} fields={clientColumns(terms)} />,
    when: terms => hasQuotas(terms) && terms.isMergeCalc && !hasSteps(terms),
  },
]

const scopeNames: Record<string, string | undefined> = { ON_PART_SKU: '商品', ON_CATEGORY: '分类', ON_TAG: '标签' }

const bindReach: Rows = [
  reachWay,
  yesOrNo('是否有总销量限制', ({ isLimitTotalQty }) => isLimitTotalQty),
  {
    label: '主商品总销量',
    value: ({ masterTotalQty }) => masterTotalQty,
    when: ({ isLimitTotalQty }) => isLimitTotalQty,
  },
  plain('捆绑销售比例（主商品÷捆绑商品总量）', ({ calcRatioValue }) => calcRatioValue),
  calcWay,
  plain('主商品优惠单位', ({ reachUnit }) => reachUnit?.unitName),
  plain('绑定商品优惠单位', ({ bindReachUnit }) => bindReachUnit?.unitName),
  word('优惠产品规则', RULE_CONFIG_TYPE_MAP, ({ otherScopeType }) => otherScopeType),
  {
    draw: terms => {
      const name = scopeNames[terms.otherScopeType ?? '']
      return (
        <ListInCard
          title="优惠产品"
          dataList={terms.otherScopeList}
          fields={[
            ...(name
              ? [
                  column<OtherScope>(`${name}编码`, ({ scopeCode }) => scopeCode),
                  column<OtherScope>(`${name}名称`, ({ scopeName }) => scopeName),
                ]
              : []),
            ...(isCounted(terms) ? [column<OtherScope>('优惠额度', row => quota(terms, row.reachRebateValue))] : []),
            unitColumn,
          ]}
        />
      )
    },
  },
]

type Reward = NonNullable<Terms['rankRewards']>[number]
const rankReward: Rows = [
  reachWay,
  {
    draw: ({ rankRewards }) => (
      <ListInCard
        title="排名奖励"
        dataList={rankRewards}
        fields={[
          column<Reward>('排名', ({ rebateStep }) => rebateStep),
          column<Reward>('排名奖励金额', ({ reachRebateValue }) => reachRebateValue),
        ]}
      />
    ),
  },
]

const card = (rows: Rows): RecordSection<Terms>[] => [{ title: '活动规则', rows }]

/** Sections for the terms, by type of rule. The other types pay for promotion, regardless of the goods. */
export const rebateCards: Record<string, RecordSection<Terms>[] | undefined> = {
  ARRIVAL_QUANTITY: card(reach),
  ANNUAL_INCENTIVES: card(reach),
  BIND_REACH: card(bindReach),
  RANK_REWARD: card(rankReward),
}
