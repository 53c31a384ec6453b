import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { AmountHeader } from '@/shared/cards/AmountHeader'
import { Card, fieldsOf, type Row } from '@/shared/cards/Card'
import { PagedList } from '@/shared/lists/PagedList'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { formatPrice, type Money } from '@/vocabulary/formatPrice'
import { REBATE_RULE_TYPE_MAP } from '@/vocabulary/rebateRules'
import { getRebateAccountDetail, getRebateAccountSourceDetail, type RebateAccountSource, type RebateRuleAccount } from './service'

/** The rebate earned under a rule, by purchaser, with a link to its usage. */
export default function RebateAccountDetail() {
  const { id = '', rebateRuleBOId } = useParams('RebateAccountDetail')
  const account = useRecord({ getData: getRebateAccountDetail, args: id, enabled: !!id })
  const ruleOf = ({ rebateRuleBO }: RebateRuleAccount) => rebateRuleBOId ?? rebateRuleBO?.id ?? ''
  return (
    <PageWrapper title="返利账户详情">
      <Answer of={account} emptyLabel="没有找到该返利账户">
        {record => (
          <PagedList
            getData={getRebateAccountSourceDetail}
            query={{ rebateRuleBO: { id: ruleOf(record) } }}
            isOnShow={false}
            emptyLabel="暂无额度来源"
            header={
              <View style={styles.header}>
                <AmountHeader
                  total={{ label: '返利总金额', value: formatSum(record.totalAmt) }}
                  tiles={[
                    { label: '已使用额度', value: formatSum(record.usedAmt) },
                    { label: '冻结额度(元)', value: formatSum(record.frozenAmt) },
                    { label: '剩余额度(元)', value: formatSum(record.availableAmt) },
                  ]}
                >
                  <Button
                    rank="card"
                    style={styles.button}
                    textStyle={styles.buttonText}
                    onPress={() => NavigationService.navigate('RebateUsage', { id, rebateRuleBOId: ruleOf(record) })}
                  >
                    查看使用明细
                  </Button>
                </AmountHeader>
                <Card title="基本信息" fields={fieldsOf(rows, record)} />
                <Text accessibilityRole="header" style={styles.title}>
                  额度来源
                </Text>
              </View>
            }
            renderItem={source => <Source source={source} />}
          />
        )}
      </Answer>
    </PageWrapper>
  )
}

const formatSum = (amount: Money) => formatPrice({ price: amount?.value ?? 0 })

const rows: Row<RebateRuleAccount>[] = [
  { label: '规则名称', value: ({ rebateRuleBO }) => rebateRuleBO?.rebateRuleName },
  { label: '返利类型', value: ({ rebateRuleType }) => labelOf(REBATE_RULE_TYPE_MAP, rebateRuleType) },
  { label: '创建时间', value: ({ createdAt }) => formatDate(createdAt) },
  { label: '更新时间', value: ({ updatedAt }) => formatDate(updatedAt) },
]

const Source = ({ source: { ownerEntity = {}, contributionAmt } }: { source: RebateAccountSource }) => (
  <View style={styles.source}>
    <View style={styles.line}>
      <Text style={styles.name}>{ownerEntity.entityName || '-'}</Text>
      <Text style={styles.amount}>{formatSum(contributionAmt)}</Text>
    </View>
    <Text style={styles.note}>{`经销商编码${ownerEntity.entityCode ?? ''}`}</Text>
  </View>
)

const styles = createStyle({
  // Spans the whole width, since the cards have their own margins.
  header: { marginHorizontal: -12 },
  button: { marginTop: 4, marginBottom: 4, marginHorizontal: 12, borderColor: '$white', backgroundColor: 'transparent' },
  buttonText: { color: '$white' },
  title: { ...texts.title, marginTop: 16, marginBottom: 8, marginHorizontal: 12 },
  source: { gap: 4, padding: 12, borderBottomWidth: 1, borderColor: '$lightGrayBorder', backgroundColor: '$white' },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  name: { ...texts.body, flex: 1 },
  amount: { ...texts.strong, color: '$primaryColor' },
  note: texts.note,
})
