import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { AmountHeader } from '@/shared/cards/AmountHeader'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { RuleListPage } from '@/shared/rules/RuleListPage'
import { type Money, priceFormat, yuan } from '@/vocabulary/formatPrice'
import { REBATE_RULE_TYPE } from '@/vocabulary/rebateRules'
import { getRebateAccount, getRebateRuleAccount } from './service'

/** The dealer's rebate in total and by rule. */
export default function RebateAccount() {
  const { keyword } = useParams('RebateAccount')
  const { data: sums } = useRecord({ getData: getRebateRuleAccount })
  return (
    <RuleListPage
      title="返利账户"
      emptyLabel="暂无返利账户"
      keyword={keyword}
      search={word => NavigationService.replace('RebateAccount', { keyword: word })}
      type={{ label: '返利类型', options: REBATE_RULE_TYPE }}
      moment={{ key: 'updatedAt', label: '更新时间' }}
      getData={getRebateAccount}
      rows={[{ label: '返利金额', value: ({ totalAmt }) => yuan(totalAmt?.value ?? 0) }]}
      open={({ id, rebateRuleBO }) => NavigationService.navigate('RebateAccountDetail', { id, rebateRuleBOId: rebateRuleBO?.id })}
      header={
        sums ? (
          <View style={{ marginHorizontal: -12 }}>
            <AmountHeader
              tiles={[
                { label: '返利额度(元)', value: formatSum(sums.totalAmt) },
                { label: '冻结额度(元)', value: formatSum(sums.frozenAmt) },
                { label: '已用返利(元)', value: formatSum(sums.usedAmt) },
                { label: '可用返利(元)', value: formatSum(sums.availableAmt) },
              ]}
            />
          </View>
        ) : undefined
      }
    />
  )
}

const formatSum = (amount: Money) => priceFormat(amount?.value ?? 0)
