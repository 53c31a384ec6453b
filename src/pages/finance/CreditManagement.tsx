import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Tabs } from '@/kit/Tabs/Tabs'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Row } from '@/shared/cards/Card'
import { RecordCard } from '@/shared/cards/RecordCard'
import { StatusText } from '@/shared/cards/StatusText'
import { PagedList } from '@/shared/lists/PagedList'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { money, priceFormat } from '@/vocabulary/formatPrice'
import { PlateTotals } from './PlateTotals'
import {
  type BusinessGroup,
  type CreditRecord,
  type CreditType,
  creditPageQueryFunc,
  getBusinessCredit,
  getFirstWithCredit,
  getPlates,
} from './service'
import { CREDIT_STATUS_DICT_MAP, SHARE_STATUS } from './words'

/** The dealer's credit by plate. */
export default function CreditManagement() {
  const [chosen, setChosen] = useState<BusinessGroup>()
  const plates = useRecord({ getData: getPlates })
  const first = useRecord({ getData: getFirstWithCredit, args: plates.data, enabled: !!plates.data })
  const plate = chosen ?? first.data ?? undefined
  const missing = (
    <Answer<unknown> of={plates.data ? first : plates} emptyLabel={EMPTY_TIP}>
      {() => null}
    </Answer>
  )
  return (
    <PageWrapper title="授信管理">
      <PlateTotals
        kind="CREDIT"
        labels={['授信总额(元)', '冻结总额(元)', '使用总额(元)', '剩余总额(元)']}
        plates={plates}
        plate={plate}
        onChange={setChosen}
      />
      <Tabs tabs={tabs} swipeable style={styles.tabs}>
        {plate ? <BusinessCredit key={plate.id} plate={plate} /> : missing}
        {(['PROMOTION', 'PROJECT'] as const).map(creditType => (
          <View key={creditType} style={styles.tab}>
            <Button
              rank="line"
              style={styles.apply}
              onPress={() => NavigationService.navigate(kinds[creditType].form, { fromId: plate?.id })}
            >
              {kinds[creditType].apply}
            </Button>
            {plate ? <Grants plate={plate} creditType={creditType} {...kinds[creditType]} /> : missing}
          </View>
        ))}
      </Tabs>
    </PageWrapper>
  )
}

const EMPTY_TIP = '暂无授信信息，请咨询商务经理或刷新'

const tabs = ['营业授信', '促销授信', '工程授信'].map(title => ({ title }))

const granted: Row<CreditRecord>[] = [
  { label: '授信额度', value: ({ totalAmt }) => money(totalAmt) },
  { label: '有效期', value: ({ periodOfValidity }) => formatDate(periodOfValidity, 'day') },
  { label: '冻结金额', value: ({ frozenAmt }) => money(frozenAmt) },
  { label: '使用额度', value: ({ usedAmt }) => money(usedAmt) },
  { label: '剩余额度', value: ({ availableAmt }) => money(availableAmt) },
]

const kinds = {
  PROMOTION: {
    apply: '申请促销授信',
    form: 'ApplyPromotionCredit',
    title: ({ authorizationFromName }: CreditRecord) => authorizationFromName,
    rows: [
      { label: '指定订单', value: ({ relatedOrderNo }) => relatedOrderNo },
      { label: '订单金额', value: ({ relatedOrderTotalAmt }) => money(relatedOrderTotalAmt) },
      ...granted,
    ] satisfies Row<CreditRecord>[],
  },
  PROJECT: {
    apply: '申请工程授信',
    form: 'ApplyProjectCredit',
    title: ({ authorizationToName }: CreditRecord) => authorizationToName,
    rows: [{ label: '指定合同编号', value: ({ relatedOrderNo }) => relatedOrderNo }, ...granted] satisfies Row<CreditRecord>[],
  },
} as const

type GrantsProps = Pick<(typeof kinds)[keyof typeof kinds], 'title' | 'rows'> & { plate: BusinessGroup; creditType: CreditType }

/** Credit granted for single orders or projects. */
const Grants = ({ plate, creditType, title, rows }: GrantsProps) => (
  <PagedList
    getData={creditPageQueryFunc}
    query={{ creditType, authorizationFromId: plate.id }}
    emptyLabel={EMPTY_TIP}
    renderItem={grant => (
      <RecordCard
        record={grant}
        title={title(grant)}
        state={<StatusText states={CREDIT_STATUS_DICT_MAP} code={grant.creditStatus} />}
        rows={rows}
      />
    )}
  />
)

function BusinessCredit({ plate }: { plate: BusinessGroup }) {
  const credit = useRecord({ getData: getBusinessCredit, args: plate.id, isOnShow: true })
  return (
    <Answer of={credit} emptyLabel={EMPTY_TIP}>
      {({ grant }) =>
        grant ? (
          <ScrollView tabIndex={0} contentContainerStyle={styles.content}>
            <View style={styles.card}>
              <View style={styles.sums}>
                {sums.map(({ label, of }) => (
                  <View key={label} style={styles.sum}>
                    <Text style={styles.note}>{label}</Text>
                    <Text style={styles.amount}>{priceFormat(grant[of]?.value) ?? '-'}</Text>
                  </View>
                ))}
              </View>
              <View style={styles.great}>
                {great.map(({ label, of }) => (
                  <Text key={label} style={styles.detail}>
                    {`${label}: ${priceFormat(grant[of]?.value) ?? '-'}元`}
                  </Text>
                ))}
              </View>
              <Text style={styles.dates}>
                {`授予日期: ${formatDate(grant.creditConferDate, 'day')} | 授信账期: ${grant.billPeriod ?? '-'}天`}
              </Text>
            </View>
            <View style={styles.card}>
              <Text style={styles.title}>营业信息分享</Text>
              {grant.creditShareRelationTOList?.map(({ toEntityName, toEntityId, shareStatus }) => (
                <View key={toEntityId} style={styles.share}>
                  <View style={styles.company}>
                    <Text numberOfLines={1} style={styles.name}>
                      {toEntityName}
                    </Text>
                    <Text style={styles.note}>{toEntityId}</Text>
                  </View>
                  <StatusText states={SHARE_STATUS} code={shareStatus} style={styles.name} />
                </View>
              ))}
            </View>
          </ScrollView>
        ) : (
          <Notice text={EMPTY_TIP} />
        )
      }
    </Answer>
  )
}

const sums = [
  { label: '授信额度(元)', of: 'totalAmt' },
  { label: '冻结额度(元)', of: 'frozenAmt' },
  { label: '使用额度(元)', of: 'usedAmt' },
  { label: '剩余额度(元)', of: 'availableAmt' },
] as const

const great = [
  { label: '宏金额', of: 'greatTotalAmt' },
  { label: '宏占用', of: 'greatUsedAmt' },
  { label: '宏余额', of: 'greatAvailableAmt' },
] as const

const styles = createStyle({
  tabs: { flex: 1 },
  tab: { flex: 1 },
  content: { gap: 8, padding: 12 },
  apply: { alignSelf: 'flex-end', marginTop: 8, marginHorizontal: 12 },
  card: { padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  sums: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  sum: { width: '50%', gap: 4 },
  note: texts.note,
  amount: { ...texts.title, lineHeight: 22 },
  great: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 16,
    rowGap: 4,
    marginTop: 12,
    padding: 8,
    borderRadius: '$radius_sm',
    backgroundColor: '$colorBackground',
  },
  detail: texts.detail,
  dates: { ...texts.detail, marginTop: 12, color: '$primaryColor' },
  title: texts.title,
  share: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 64,
    borderBottomWidth: 1,
    borderColor: '$lightGrayBorder',
  },
  company: { flex: 1 },
  name: texts.body,
})
