import { useState } from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { ListInCard } from '@/shared/cards/ListInCard'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { type Fact, Facts } from '@/shared/rules/Facts'
import { column, joined, StepTabs } from '@/shared/rules/terms'
import { labelOf } from '@/vocabulary/dictionary'
import { CLIENT_TYPE_MAP } from '@/vocabulary/promotionRules'
import type { ClientQuota, OtherScope, QuotaStep, RebateTerms } from './service'
import { isLadder, isSingleStep, LEVEL_OBJECT_MAP } from './words'

type Scope = OtherScope & { steps?: QuotaStep[] }

/** Other goods that a rule discounts, and their discounts. */
export function OtherScopes({ title, terms }: { title: string; terms: RebateTerms }) {
  const [steps, setSteps] = useState<QuotaStep[]>()
  const [isOpen, setOpen] = useState(false)
  const { otherScopeList = [], otherScopeType = '', rebateLadderWay, isMergeCalc, rebateConfigPreferential } = terms
  const name = names[otherScopeType] ?? '商品'
  const hasSteps = isLadder(rebateLadderWay)
  const isSingle = isSingleStep(rebateLadderWay)

  const values = isMergeCalc
    ? [
        {
          title: '配额详情',
          render: () => '',
          onPressName: '查看',
          onPress: (_: unknown, scope: Scope) => {
            setSteps(scope.steps)
            setOpen(true)
          },
        },
      ]
    : [
        ...(isSingle ? [column<Scope>('优惠额度', ({ reachRebateValue }) => reachRebateValue)] : []),
        ...(isSingle || hasSteps ? [unitColumn] : []),
        ...(hasSteps ? [column<Scope>('达量后优惠额度集合', describePlans)] : []),
      ]
  return (
    <>
      <ListInCard<Scope>
        title={title}
        dataList={otherScopeList.map((scope, index) => ({
          ...scope,
          steps: rebateConfigPreferential?.[index]?.reachRebateValues,
        }))}
        fields={[
          column<Scope>(`${name}编码`, ({ scopeCode }) => scopeCode),
          column<Scope>(`${name}名称`, ({ scopeName }) => scopeName),
          ...values,
        ]}
      />
      <CommonModal title="配额详情" visible={isOpen} onClose={() => setOpen(false)}>
        <StepTabs steps={steps} nameOf={({ ladderScope }) => ladderScope}>
          {({ preferentialConfigReachRebateValueTOS: clients = [] }) =>
            clients.map((client, index) => (
              <View key={index} style={styles.client}>
                <Facts of={facts} record={client} />
              </View>
            ))
          }
        </StepTabs>
      </CommonModal>
    </>
  )
}

export const unitColumn = column<OtherScope>('优惠单位', ({ reachUnit }) =>
  typeof reachUnit === 'object' ? reachUnit.unitName : reachUnit,
)

const names: Record<string, string | undefined> = { ON_CATEGORY: '类目', ON_TAG: '标签' }
const describePlans = ({ pricePlanList }: Scope) =>
  joined(pricePlanList?.map(({ reachRebateValue = 0 }) => `${reachRebateValue}元`))

const facts: Fact<ClientQuota>[] = [
  { label: '客户对象类型', value: ({ clientType }) => labelOf(CLIENT_TYPE_MAP, clientType) },
  {
    label: '客户对象',
    value: ({ objAssembleTOList }) => joined(objAssembleTOList?.map(({ name }) => labelOf(LEVEL_OBJECT_MAP, name, name))),
  },
  { label: '阶梯金额', value: ({ reachRebateValue }) => reachRebateValue },
]

const styles = createStyle({
  client: { gap: 4, paddingVertical: 12, borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
})
