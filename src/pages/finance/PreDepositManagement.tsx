import { useState } from 'react'
import { NavigationService } from '@/core/navigation'
import type { Row } from '@/shared/cards/Card'
import { RecordCard } from '@/shared/cards/RecordCard'
import { StatusText } from '@/shared/cards/StatusText'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useRecord } from '@/shared/reading/useRecord'
import { labelOf } from '@/vocabulary/dictionary'
import { money } from '@/vocabulary/formatPrice'
import { PAYMENT_METHODS_MAP } from '@/vocabulary/payments'
import { PlateTotals } from './PlateTotals'
import { type AdvanceAccount, type BusinessGroup, getPlates, preDepositAccountList } from './service'
import { ASSETS_ACCOUNT_INSTANCE_STATUS_DICT } from './words'

/** The dealer's prepaid accounts. */
export default function PreDepositManagement() {
  const [tab, setTab] = useState('')
  const [plate, setPlate] = useState<BusinessGroup>()
  const plates = useRecord({ getData: getPlates })
  return (
    <PageWrapper title="预存款账户">
      <PlateTotals
        kind="ADVANCE"
        labels={['预存款总额(元)', '冻结预存款(元)', '使用预存款(元)', '剩余预存款(元)']}
        plates={{ ...plates, data: plates.data && [everyPlate, ...plates.data] }}
        plate={plate ?? everyPlate}
        onChange={setPlate}
      />
      <KeyTabs tabs={tabs} value={tab} onChange={setTab} />
      <PagedList
        key={plate?.id}
        getData={preDepositAccountList}
        query={{ businessAccountStatus: tab || undefined }}
        keep={({ authorizationFromName }) => !plate?.id || authorizationFromName === plate.bizGroupName}
        emptyLabel="暂无信息"
        renderItem={account => (
          <RecordCard
            record={account}
            title={account.authorizationFromName}
            state={<StatusText states={ASSETS_ACCOUNT_INSTANCE_STATUS_DICT} code={account.businessAccountStatus} />}
            rows={rows}
            onPress={() => NavigationService.navigate('PreDepositAccountDetail', { accountId: account.id })}
          />
        )}
      />
    </PageWrapper>
  )
}

const everyPlate: BusinessGroup = { id: 0, bizGroupName: '全部板块' }

const tabs = [
  { key: '', title: '全部' },
  { key: 'ACTIVATED', title: '正常' },
  { key: 'FROZEN', title: '禁用' },
]

const rows: Row<AdvanceAccount>[] = [
  { label: '预存款编码', value: ({ assetsAccountInstanceCode }) => assetsAccountInstanceCode },
  { label: '分子公司名称', value: ({ authorizationToName }) => authorizationToName },
  { label: '预存款类型', value: ({ businessAccountType }) => labelOf(PAYMENT_METHODS_MAP, businessAccountType) },
  { label: '初始额度', value: ({ initAccountAmt }) => money(initAccountAmt) },
  {
    label: '冻结额度',
    value: ({ frozenAmt, platformFrozenAmt }) => money(Number(frozenAmt?.value ?? 0) + Number(platformFrozenAmt?.value ?? 0)),
  },
  { label: '可使用额度', value: ({ availableAmt }) => money(availableAmt) },
]
