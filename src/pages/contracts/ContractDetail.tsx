import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { StatusText } from '@/shared/cards/StatusText'
import { Files } from '@/shared/files/Files'
import { useParams } from '@/shared/page/useParams'
import { FormatFee } from '@/shared/prices/FormatFee'
import { useRecord } from '@/shared/reading/useRecord'
import { CONTRACT_SOURCE_DICT_TYPES_MAP, CONTRACT_STATUS, CONTRACT_TYPES_MAP } from '@/vocabulary/contracts'
import { formatDate } from '@/vocabulary/dates'
import { DELIVERY_TYPES_MAP } from '@/vocabulary/deliveryTypes'
import { labelOf } from '@/vocabulary/dictionary'
import { INVOICE_TYPES_MAP } from '@/vocabulary/invoices'
import { isBigConsumerOrX, type Role } from '@/vocabulary/roles'
import { type ContractRecord, type ContractSkuLine, getContractDetail, isStrategy, nameOf, totalOf } from './service'

export default function ContractDetail() {
  const { role } = useCommonData()
  const { contractId = '' } = useParams('ContractDetail')
  const contract = useRecord({ getData: getContractDetail, args: contractId, enabled: !!contractId })
  return (
    <RecordPage
      title={{ id: 'user.contractDetail.contractDetail', defaultMessage: '合同详情' }}
      of={contract}
      emptyLabel="没有找到该合同"
      sections={known => sectionsFor(known, role)}
    />
  )
}

/** Big customers must not see which company sells under a strategy contract. */
const sectionsFor = ({ contractTypeDict }: ContractRecord, role: Role): RecordSection<ContractRecord>[] => {
  const hidesSeller = isBigConsumerOrX(role) && isStrategy(contractTypeDict)
  return [basic, { title: '销售信息', rows: hidesSeller ? terms : [...seller, ...terms] }, goods]
}

type Rows = RecordSection<ContractRecord>['rows']

const basic: RecordSection<ContractRecord> = {
  title: '基本信息',
  rows: [
    { label: '合同名称', value: ({ contractName }) => contractName },
    { label: 'ERP合同编号', value: ({ outCode }) => outCode },
    { label: '合同类型', value: ({ contractTypeDict }) => labelOf(CONTRACT_TYPES_MAP, contractTypeDict) },
    { label: '客户名称', value: ({ dealerPartyA }) => nameOf(dealerPartyA, 'companyName') },
    {
      label: '最终客户名称',
      value: ({ finalCustomerName }) => finalCustomerName,
      when: ({ contractTypeDict }) => contractTypeDict === 'DEALER_REPLACE_BC_CONTRACT',
    },
    { label: '申报类型', value: ({ sourceDict }) => labelOf(CONTRACT_SOURCE_DICT_TYPES_MAP, sourceDict) },
    {
      label: '合同状态',
      value: ({ contractStatusDict }) => <StatusText states={CONTRACT_STATUS} code={contractStatusDict} />,
    },
  ],
}

const seller: Rows = [
  {
    label: '发货组织',
    value: ({ contractTypeDict, companyPartyB, deliveryBusinessGroups, deliveryBusinessGroupsName }) =>
      isStrategy(contractTypeDict)
        ? companyPartyB?.companyName
        : (deliveryBusinessGroups?.map(({ bizGroupName }) => bizGroupName).join(',') ?? deliveryBusinessGroupsName),
  },
  { label: '销售员', value: ({ salesPerson }) => nameOf(salesPerson, 'employeeName') },
]

const terms: Rows = [
  { label: '销售流向', value: ({ salesDirection }) => nameOf(salesDirection, 'districtName') },
  { label: '工程地址', value: ({ projectAddress }) => projectAddress },
  { label: '收货联系人', value: ({ receiverName }) => receiverName },
  { label: '联系人电话', value: ({ receiverPhone }) => receiverPhone },
  { label: '结算货币', value: ({ currency }) => nameOf(currency, 'currencyName') },
  { label: '合同总金额(元)', value: contract => totalOf(contract)?.value ?? 0 },
  { label: '发票类型', value: ({ invoiceType }) => labelOf(INVOICE_TYPES_MAP, invoiceType) },
  { label: '交货方式', value: ({ deliveryType }) => labelOf(DELIVERY_TYPES_MAP, deliveryType) },
  { label: '有效起始日期', value: ({ startDate }) => formatDate(startDate, 'day') },
  { label: '有效截止日期', value: ({ endDate }) => formatDate(endDate, 'day') },
  { label: '合同有效期(天)', value: ({ contractDays }) => contractDays },
  { draw: ({ contractAttachment }) => <Files title="合同附件" files={contractAttachment?.files} showName /> },
  { label: '备注信息', value: ({ remark }) => remark },
]

const goods: RecordSection<ContractRecord> = {
  title: '产品信息',
  rows: [
    {
      draw: ({ contractSkuBOList = [] }) =>
        contractSkuBOList.map((line, index) => <Goods key={line.id} line={line} isFirst={!index} />),
    },
  ],
}

type GoodsProps = { line: ContractSkuLine; isFirst: boolean }

const Goods = ({ line: { sku = {}, skuPrc, limitQty, skuAmt }, isFirst }: GoodsProps) => (
  <View style={[styles.line, !isFirst && styles.next]}>
    <Text style={styles.name}>{sku.outerName}</Text>
    {[
      `规格型号:${sku.specification || '-'}`,
      `含税单价(元):${skuPrc?.value || '-'}`,
      `税率:${sku.taxRate || '-'}%`,
      `销售计价数量:${limitQty || '-'}`,
      `计价单位:${sku.salePrcUnit?.unitName || '-'}`,
    ].map(fact => (
      <Text key={fact} style={styles.fact}>
        {fact}
      </Text>
    ))}
    <View style={styles.sum}>
      <Text style={styles.fact}>税价合计</Text>
      <FormatFee fee={skuAmt?.value} sign="¥" size={16} />
    </View>
  </View>
)

const styles = createStyle({
  line: { gap: 4, paddingVertical: 8 },
  next: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  name: texts.strong,
  fact: texts.detail,
  sum: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'baseline', gap: 4 },
})
