import { useState } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Row } from '@/shared/cards/Card'
import { StatusText } from '@/shared/cards/StatusText'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { useParams } from '@/shared/page/useParams'
import { CONTRACT_STATUS } from '@/vocabulary/contracts'
import { formatDate } from '@/vocabulary/dates'
import { money, PRICE_DECIMALS } from '@/vocabulary/formatPrice'
import { isBigConsumer, isBigConsumerX } from '@/vocabulary/roles'
import { type ContractConditions, type ContractRecord, getContracts, nameOf, totalOf } from './service'

type Kind = ContractConditions['kind']

/** The purchase contracts of the user's company. Big customers of the second kind can switch to those with the whole group. */
export default function Contracts() {
  const { role } = useCommonData()
  const { tab } = useParams('Contract')
  const [chosen, setChosen] = useState<Kind>()
  const kind = chosen ?? (isBigConsumer(role) ? 'tripartite' : 'direct')
  return (
    <RecordListPage
      title={isBigConsumerX(role) ? <Kinds kind={kind} onChange={setChosen} /> : '我的合同'}
      trackTitle="我的合同"
      tabs={tabs}
      tab={tabs.find(({ key }) => key === tab)?.key}
      search={{ key: 'contractCode', hint: '请输入合同编号' }}
      getData={getContracts}
      query={{ kind }}
      emptyLabel="暂无合同"
      card={contract => ({
        title: `合同编号 ${contract.contractCode ?? ''}`,
        state: <StatusText states={CONTRACT_STATUS} code={contract.contractStatusDict} />,
        rows: kind === 'direct' ? directRows : rows,
        onPress: () => NavigationService.navigate('ContractDetail', { contractId: contract.id }),
        actions: [{ label: '下单', look: 'main', when: isInForce(contract), press: () => openOrder(contract) }],
      })}
    />
  )
}

const isInForce = ({ contractStatusDict: status }: ContractRecord) => status === 'EXECUTING' || status === 'UN_EXECUTED'

const openOrder = ({ id, contractName, contractTypeDict, invoiceType = '' }: ContractRecord) =>
  NavigationService.navigate('ContractOrder', { contractId: id, contractName, type: contractTypeDict, invoiceType })

const tabs = [
  { key: '', title: '全部' },
  ...Object.values(CONTRACT_STATUS).map(({ value, label }) => ({
    key: value,
    title: label,
    query: { contractStatusDict: value },
  })),
]

const name: Row<ContractRecord> = { label: '合同名称', value: ({ contractName }) => contractName }
const rows: Row<ContractRecord>[] = [
  name,
  { label: '销售流向', value: ({ salesDirectionStr }) => salesDirectionStr },
  { label: '项目金额', value: contract => money(totalOf(contract)?.value ?? 0, PRICE_DECIMALS) },
  { label: '截止日期', value: ({ endDate }) => formatDate(endDate, 'day') },
]
const directRows: Row<ContractRecord>[] = [
  name,
  {
    label: '销售组织',
    value: ({ deliveryBusinessGroups }) => deliveryBusinessGroups?.map(({ bizGroupName }) => bizGroupName).join(','),
  },
  { label: '销售员', value: ({ salesPerson }) => nameOf(salesPerson, 'employeeName') },
  ...rows.slice(1),
]

const kinds: { key: Kind; title: string }[] = [
  { key: 'direct', title: '直采合同' },
  { key: 'tripartite', title: '三方合同' },
]

const Kinds = ({ kind, onChange }: { kind: Kind; onChange: (kind: Kind) => void }) => (
  <View accessibilityRole="tablist" style={styles.kinds}>
    {kinds.map(({ key, title }) => (
      <Pressable key={key} accessibilityRole="tab" aria-selected={key === kind} style={styles.kind} onPress={() => onChange(key)}>
        <Text style={[styles.title, key === kind && styles.chosen]}>{title}</Text>
      </Pressable>
    ))}
  </View>
)

const styles = createStyle({
  kinds: { flexDirection: 'row', gap: 24 },
  kind: { height: 44, justifyContent: 'center' },
  title: texts.title,
  chosen: { color: '$primaryColor' },
})
