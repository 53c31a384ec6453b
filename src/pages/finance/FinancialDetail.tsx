import { useState } from 'react'
import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Card, fieldsOf, type Row } from '@/shared/cards/Card'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { StatusText } from '@/shared/cards/StatusText'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { FORMAT, formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { priceFormat } from '@/vocabulary/formatPrice'
import { type BillGroup, type CustomerBill, type CustomerBillDetail, getBillDetail } from './service'
import {
  CUSTOMER_BILL_STATUS_DICT_MAP,
  CustomerBillBusinessTypeDictMap,
  CustomerBillCurrencyTypeDictMap,
  CustomerBillSourceOrderTypeDictMap,
} from './words'

export default function FinancialDetail() {
  const { id = '' } = useParams('FinancialDetail')
  const bill = useRecord({ getData: getBillDetail, args: id, enabled: !!id })
  const groups = bill.data?.detailGroup ?? []
  return (
    <RecordPage title="账务管理详情" of={bill} emptyLabel="没有找到该账单" sections={sections}>
      <Text accessibilityRole="header" style={styles.title}>
        账单明细
      </Text>
      {groups.map((group, index) => (
        <Group key={index} group={group} />
      ))}
      {!groups.length && <Text style={styles.empty}>暂无账单明细</Text>}
    </RecordPage>
  )
}

const sections: RecordSection<CustomerBill>[] = [
  {
    title: '基本信息',
    rows: [
      { label: '客户名称', value: ({ company }) => company?.companyName },
      { label: '期末余额（元）', value: ({ debtTotalAmt }) => priceFormat(debtTotalAmt) },
      {
        label: '账单时间',
        value: ({ startAt, endAt }) => startAt && endAt && `${formatChineseDate(startAt)} 至 ${formatChineseDate(endAt)}`,
      },
      {
        label: '账单状态',
        value: ({ billStatusDict }) => <StatusText states={CUSTOMER_BILL_STATUS_DICT_MAP} code={billStatusDict} />,
      },
      { label: '创建时间', value: ({ createdAt }) => formatDate(createdAt, 'day') },
      { label: '确认失败原因', value: ({ failedReason }) => failedReason || '无' },
    ],
  },
]

const formatChineseDate = (moment: number) => formatDate(moment, '', FORMAT.cnDate)

function Group({ group }: { group: BillGroup }) {
  const [isOpen, setOpen] = useState(false)
  const { settlementName, areaCompanyName, debtTotalAmt, details = [] } = group
  return (
    <View>
      <Pressable aria-expanded={isOpen} style={styles.group} onPress={() => setOpen(!isOpen)}>
        <Icon type={isOpen ? 'down' : 'right'} size={12} />
        <View style={styles.facts}>
          <Text style={styles.fact}>{`结算组织：${settlementName || '-'}`}</Text>
          <Text style={styles.fact}>{`销售组织：${areaCompanyName || '-'}`}</Text>
          <Text style={styles.fact}>{`期末余额：${priceFormat(debtTotalAmt) ?? '-'}`}</Text>
        </View>
      </Pressable>
      {isOpen && details.map((detail, index) => <Card key={index} showLine={false} fields={fieldsOf(columns, detail)} />)}
    </View>
  )
}

const columns: Row<CustomerBillDetail>[] = [
  { label: '业务发生日期', value: ({ happenAt }) => formatDate(happenAt, 'day') },
  { label: '业务描述', value: ({ businessType }) => labelOf(CustomerBillBusinessTypeDictMap, businessType, businessType) },
  {
    label: '单据类型',
    value: ({ sourceOrderType }) => labelOf(CustomerBillSourceOrderTypeDictMap, sourceOrderType, sourceOrderType),
  },
  { label: '单据编号', value: ({ orderCode }) => orderCode },
  { label: '物料编码', value: ({ skuJson }) => skuJson?.materialCode },
  { label: '物料名称', value: ({ skuJson }) => skuJson?.skuName },
  {
    label: '销售属性',
    value: ({ skuJson }) => skuJson?.attributes?.map(({ attrKey, attrVal }) => `${attrKey}:${attrVal}`).join(','),
  },
  { label: '销售计价单位', value: ({ skuJson }) => skuJson?.salePrcUnit?.unitName },
  { label: '销售计价数量', value: ({ tradeQty }) => tradeQty || '-' },
  { label: '币别', value: ({ currencyType }) => labelOf(CustomerBillCurrencyTypeDictMap, currencyType, currencyType) },
  { label: '本期应收', value: ({ paidAmt }) => priceFormat(paidAmt?.value) },
  { label: '本期收款', value: ({ receiveAmt }) => priceFormat(receiveAmt?.value) },
  { label: '期末余额', value: ({ debtAmt }) => priceFormat(debtAmt) },
  { label: '含税单价', value: ({ salePrc }) => priceFormat(salePrc?.value) },
  { label: '发票号', value: ({ invoiceNum }) => invoiceNum },
]

const styles = createStyle({
  title: { ...texts.title, marginTop: 16, marginHorizontal: 12 },
  empty: { ...texts.note, margin: 12, padding: 24, textAlign: 'center', backgroundColor: '$white' },
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 8,
    marginHorizontal: 12,
    padding: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  facts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4 },
  fact: texts.body,
})
