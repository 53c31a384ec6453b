import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import type { PageQuery } from '@/core/operations'
import { Toast } from '@/kit/Toast'
import { change } from '@/shared/cards/ActionRow'
import type { Row } from '@/shared/cards/Card'
import { StatusText } from '@/shared/cards/StatusText'
import { closedDayRange, type FilterField, type Range } from '@/shared/lists/filterFields'
import { ListSkeleton } from '@/shared/lists/ListSkeleton'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { SearchBar } from '@/shared/lists/SearchBar'
import { SearchPill } from '@/shared/lists/SearchPill'
import { CONTRACT_STATUS } from '@/vocabulary/contracts'
import { money } from '@/vocabulary/formatPrice'
import { Section } from './Section'

type Contract = { id: number; status: string; amount: number }
type Conditions = { status?: string; kinds?: string[]; amount?: Range; shop?: number; code?: string; createdAt?: object }

const getContracts = async ({ status, kinds = [], amount = {}, code = '' }: Conditions & PageQuery) => {
  const data = ['EXECUTING', 'EXECUTED', 'EXPIRED']
    .map((status, index): Contract => ({ id: index + 1, status, amount: 12880.5 * (index + 1) }))
    .filter(contract => (!status || contract.status === status) && String(contract.id).includes(code))
    .filter(contract => !kinds.length || kinds.includes(contract.status))
    .filter(contract => contract.amount >= Number(amount.from ?? 0) && contract.amount <= Number(amount.to || Infinity))
  return { data, total: data.length }
}

const fields: FilterField<Conditions>[] = [
  { key: 'status', label: '状态', options: Object.values(CONTRACT_STATUS).slice(3) },
  { key: 'kinds', label: '几种状态', kind: 'several', options: Object.values(CONTRACT_STATUS) },
  { key: 'amount', label: '合同金额', kind: 'range', whole: true, hints: ['最低', '最高'] },
  { key: 'shop', label: '店铺', kind: 'choice', options: async () => [{ value: 1, label: '城南店' }], as: Number },
  { key: 'code', label: '合同编号', kind: 'text' },
  { key: 'createdAt', label: '创建时间', kind: 'days', as: closedDayRange },
]

const rows: Row<Contract>[] = [
  { label: '合同金额', value: ({ amount }) => money(amount) },
  { label: '备注', value: () => undefined },
]

export function SharedLists() {
  return (
    <>
      <Section
        onPage
        title="RecordListPage"
        use="列表页，由一张表而来：KeyTabs、SearchFilterBar、PagedList、RecordCard。不合适时，直接用其中的几样。"
      >
        <View style={{ height: 420 }}>
          <RecordListPage
            title="我的合同"
            tabs={[
              { key: 'all', title: '全部' },
              { key: 'over', title: '已过期', query: { status: 'EXPIRED' } },
            ]}
            search={{ key: 'code', hint: '请输入合同编号' }}
            fields={fields}
            getData={getContracts}
            query={{}}
            emptyLabel="暂无合同"
            card={({ id, status }, { refresh }) => ({
              title: `合同 ${id}`,
              state: <StatusText states={CONTRACT_STATUS} code={status} />,
              rows,
              actions: [
                { label: '中止', press: () => change({ ask: '确定中止吗？', send: async () => {}, reread: refresh }) },
                { label: '查看', look: 'main', press: () => Toast.info(`合同 ${id}`) },
              ],
            })}
          />
        </View>
      </Section>
      <Section onPage title="ListSkeleton" use="形状已知的列表，加载时先有轮廓。PagedList 自带。">
        <ListSkeleton />
      </Section>
      <Section title="SearchBar" use="就地搜索。">
        <SearchBar placeholder="搜索订单" showCancelButton />
      </Section>
      <Section title="SearchPill" use="通向搜索页。">
        <View style={{ flexDirection: 'row' }}>
          <SearchPill onPress={() => NavigationService.navigate('SearchPop')} />
        </View>
      </Section>
    </>
  )
}
