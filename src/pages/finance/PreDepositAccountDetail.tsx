import { useState } from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { AmountHeader } from '@/shared/cards/AmountHeader'
import { Card, fieldsOf, type Row } from '@/shared/cards/Card'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { PagedList } from '@/shared/lists/PagedList'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { money } from '@/vocabulary/formatPrice'
import { PAYMENT_METHODS_MAP } from '@/vocabulary/payments'
import { type AdvanceAccount, type AdvanceAccountOperation, getAccountDeail, getHistoryList } from './service'
import { ASSETS_ACCOUNT_INSTANCE_STATUS_DICT, OPERATION_TYPE_DICT } from './words'

/** A prepaid account and its transactions. */
export default function PreDepositAccountDetail() {
  const { accountId = '' } = useParams('PreDepositAccountDetail')
  const account = useRecord({ getData: getAccountDeail, args: accountId, enabled: !!accountId, isOnShow: true })
  const [showsLimits, setShowsLimits] = useState(false)
  const isDeposit = account.data?.businessAccountType === 'ADVANCE_DEPOSIT'
  return (
    <PageWrapper
      title="预存款账户详情"
      foot={isDeposit ? { label: '查看使用限制', press: () => setShowsLimits(true) } : undefined}
    >
      <Answer of={account} emptyLabel="没有找到该预存款账户">
        {record => (
          <>
            <PagedList
              getData={getHistoryList}
              query={{ accountId }}
              emptyLabel="暂无信息"
              header={
                <View style={styles.header}>
                  <AmountHeader
                    tiles={[
                      { label: '初始额度(元)', value: formatWithoutSign(record.initAccountAmt) },
                      { label: '冻结额度(元)', value: formatWithoutSign(record.frozenAmt) },
                      { label: '运营冻结额度(元)', value: formatWithoutSign(record.platformFrozenAmt) },
                      { label: '可使用额度(元)', value: formatWithoutSign(record.availableAmt) },
                    ]}
                  />
                  <Card title="基础信息" fields={fieldsOf(rows, record)} />
                  <Text accessibilityRole="header" style={styles.title}>
                    使用记录
                  </Text>
                </View>
              }
              renderItem={operation => <Operation operation={operation} />}
            />
            <CommonModal title="使用限制" visible={showsLimits} footerProps={undefined} onClose={() => setShowsLimits(false)}>
              <Limits account={record} />
            </CommonModal>
          </>
        )}
      </Answer>
    </PageWrapper>
  )
}

/** The coloured header shows amounts without a currency sign. */
const formatWithoutSign = (amount: AdvanceAccount['availableAmt']) => money(amount).replace('￥', '')

const rows: Row<AdvanceAccount>[] = [
  { label: '预存款编码', value: ({ assetsAccountInstanceCode }) => assetsAccountInstanceCode },
  { label: '预存款类型', value: ({ businessAccountType }) => labelOf(PAYMENT_METHODS_MAP, businessAccountType) },
  { label: '品牌板块', value: ({ authorizationFromName }) => authorizationFromName },
  { label: '分子公司名称', value: ({ authorizationToName }) => authorizationToName },
  { label: '经销商名称', value: ({ ownerAccountEntityName }) => ownerAccountEntityName },
  { label: '创建时间', value: ({ createdAt }) => formatDate(createdAt) },
  { label: '最终变动时间', value: ({ updatedAt }) => formatDate(updatedAt) },
  { label: '对应erp收款单号', value: ({ relatedErpOrderNo }) => relatedErpOrderNo },
  {
    label: '预存款状态',
    value: ({ businessAccountStatus }) => labelOf(ASSETS_ACCOUNT_INSTANCE_STATUS_DICT, businessAccountStatus),
  },
]

function Operation({ operation }: { operation: AdvanceAccountOperation }) {
  const { operationType, changeAmt, afterAvailableAmt, createdAt, relatedOrderNo, relatedBillNo } = operation
  return (
    <View style={styles.operation}>
      <View style={styles.line}>
        <Text style={styles.name}>{labelOf(OPERATION_TYPE_DICT, operationType)}</Text>
        <Text style={[styles.change, { color: colorOf(operation) }]}>{money(changeAmt)}</Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.detail}>{formatDate(createdAt)}</Text>
        <Text style={styles.detail}>{`剩余: ${money(afterAvailableAmt)}`}</Text>
      </View>
      <Text style={styles.note}>{`关联订单: ${relatedOrderNo || '-'}`}</Text>
      <Text style={styles.note}>{`关联账单: ${relatedBillNo || '-'}`}</Text>
    </View>
  )
}

/** Adjustments can increase or decrease the balance. */
function colorOf({ operationType, beforeAmt, afterAmt }: AdvanceAccountOperation) {
  if (operationType !== 'ADJUST') return operationType && OPERATION_TYPE_DICT[operationType]?.color
  return Number(afterAmt?.value) > Number(beforeAmt?.value) ? '#DF3409' : '#34B37E'
}

function Limits({ account: { sourceCode, itemCategories, skus } }: { account: AdvanceAccount }) {
  const sections = [
    { title: '指定订单使用', values: sourceCode ? [`限制订单号: ${sourceCode}`] : undefined },
    {
      title: '指定类目使用',
      values: itemCategories?.map(
        ({ category = {} }) => `指定类目: ${category.itemCategoryName ?? '-'}\n类目编码: ${category.itemCategoryCode ?? '-'}`,
      ),
    },
    {
      title: '指定产品使用',
      values: skus?.map(
        ({ skuName = '-', skuCode = '-', materialCode = '-' }) =>
          `指定产品: ${skuName}\n产品内码: ${skuCode}\n物料编码: ${materialCode}`,
      ),
    },
  ]
  return (
    <View style={styles.limits}>
      <Text style={styles.tip}>该定金预存款存在以下使用限制</Text>
      {sections.map(
        ({ title, values }) =>
          values && (
            <View key={title} style={styles.limits}>
              <Text style={styles.name}>{title}</Text>
              {values.map(value => (
                <Text key={value} style={styles.limit}>
                  {value}
                </Text>
              ))}
            </View>
          ),
      )}
    </View>
  )
}

const styles = createStyle({
  // Spans the whole width, since the cards have their own margins.
  header: { marginHorizontal: -12 },
  title: { ...texts.title, marginTop: 16, marginBottom: 8, marginHorizontal: 12 },
  operation: { gap: 4, padding: 12, borderBottomWidth: 1, borderColor: '$colorBorder', backgroundColor: '$white' },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  name: texts.body,
  change: texts.strong,
  detail: texts.detail,
  note: texts.note,
  limits: { gap: 8 },
  tip: { padding: 8, fontSize: 12, lineHeight: 18, color: '#B97900', backgroundColor: '#FEF6E5' },
  limit: { ...texts.detail, padding: 8, borderRadius: '$radius_sm', backgroundColor: '$lightGrayBackground' },
})
