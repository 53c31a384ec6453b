import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import type { Row } from '@/shared/cards/Card'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { File } from '@/shared/files/File'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { ORGANIZATION, TAXPAYER } from '@/vocabulary/merchants'
import { DecisionModal } from './DecisionModal'
import { FlowSteps } from './FlowSteps'
import { type Approval, type Decision, getApproval, type PartnerCompany } from './service'

/** An application with its applicant and the decisions so far. */
export default function ApprovalDetail() {
  const { id = '', typeName, showAction } = useParams('ApprovalDetail')
  const approval = useRecord({ getData: getApproval, args: { id, typeName }, enabled: !!id })
  const [decision, setDecision] = useState<Decision>()
  const canDecide = [true, 'true', '1'].includes(showAction ?? false)
  return (
    <>
      <RecordPage
        title="审批详情"
        of={approval}
        emptyLabel="没有找到该审批"
        sections={sections}
        foot={({ flow }) => {
          const task = flow.flowTasks?.find(
            ({ authTag, isHistory, resultContext }) => authTag && !isHistory && !resultContext?.auditResult,
          )
          if (!canDecide || flow.status !== 0 || !task) return
          return [
            { label: '拒绝', press: () => setDecision({ taskId: task.id, auditResult: false }) },
            { label: '通过', press: () => setDecision({ taskId: task.id, auditResult: true }) },
          ]
        }}
      />
      <DecisionModal decision={decision} onClose={() => setDecision(undefined)} onDone={approval.refresh} />
    </>
  )
}

const APPLY_TYPE = { ADD: '新增', MODIFY: '变更' }
const COMPANY_TYPE = {
  MAIN_BUSINESS: '主企业',
  DEALER: '经销商',
  CHILD_COMPANY: '子公司',
  BRANCH_COMPANYHER: '分公司',
  OTHER_COMPANY: '其他公司',
}
const RUNNING_STATUS = {
  SUBSISTING: '存续',
  WORKING: '在业',
  REVOKE: '吊销',
  LOGOUT: '注销',
  MOVE_IN: '迁入',
  MOVE_OUT: '迁出',
  CLOSED: '关闭',
  LIQUIDATION: '清算',
}

/** Row with a property of the company. */
const companyRow = (label: string, read: (company: PartnerCompany) => ReactNode): Row<Approval> => ({
  label,
  value: ({ company = {} }) => read(company),
})

function scansOf({ companyAttachment: { files = [] } = {} }: PartnerCompany) {
  if (!files.length) return
  return (
    <View style={styles.scans}>
      {files.map(({ url, name, type = 'png' }) => (
        <File key={url} url={url} name={name} type={type} style={styles.scan} />
      ))}
    </View>
  )
}

const sections: RecordSection<Approval>[] = [
  {
    title: '申请信息',
    rows: [
      { label: '批次号', value: ({ order }) => order.batchCode },
      { label: '申请单号', value: ({ order }) => order.orderCode },
      { label: '标题', value: ({ order }) => order.title },
      { label: '申请类型', value: ({ order }) => labelOf(APPLY_TYPE, order.applyType) },
      { label: '创建时间', value: ({ order }) => formatDate(order.createdAt) },
      { label: '创建人', value: ({ order }) => order.createdBy?.username },
      { label: '来源名称', value: ({ order }) => order.sourceName },
      { label: '备注', value: ({ order }) => order.remark },
    ],
  },
  {
    title: '企业基本信息',
    when: ({ company }) => company,
    rows: [
      companyRow('公司名称', ({ companyName }) => companyName),
      companyRow('国家/地区', ({ region }) => region?.regionName),
      companyRow('货币', ({ currency }) => currency?.currencyName),
      companyRow('组织机构类型', ({ organizationType }) => labelOf(ORGANIZATION, organizationType)),
      companyRow('法定代表人', ({ companyCorporation }) => companyCorporation),
      companyRow('统一社会信用代码', ({ socialCreditCode }) => socialCreditCode),
      companyRow('公司类型', ({ companyType }) => labelOf(COMPANY_TYPE, companyType)),
      companyRow('上级公司', ({ parentCompany }) => parentCompany?.companyName),
      companyRow('行政区划', ({ district }) => district?.districtName),
      companyRow('企业地址', ({ companyAddress }) => companyAddress),
      companyRow('是否三证合一', ({ isUnifiedCode }) => (isUnifiedCode ? '是' : '否')),
      companyRow('营业执照号', ({ licenseCode }) => licenseCode),
      companyRow('营业执照扫描件', scansOf),
      companyRow('组织机构代码', ({ organizationCode }) => organizationCode),
      companyRow('纳税人类别', ({ taxpayersType }) => labelOf(TAXPAYER, taxpayersType)),
      companyRow('纳税人识别号', ({ taxpayersNum }) => taxpayersNum),
      companyRow('注册资本', ({ companyFunding }) => companyFunding),
      companyRow('成立日期', ({ foundDate }) => formatDate(foundDate, 'day')),
      companyRow('营业期限开始日期', ({ openDate }) => formatDate(openDate, 'day')),
      companyRow('营业期限结束日期', ({ closeDate }) => formatDate(closeDate, 'day')),
      companyRow('经营状态', ({ runningStatus }) => labelOf(RUNNING_STATUS, runningStatus)),
      companyRow('银行名称', ({ bankName }) => bankName),
      companyRow('开户行名称', ({ branchBankName }) => branchBankName),
      companyRow('开户名称', ({ accountName }) => accountName),
      companyRow('银行账号', ({ bankNum }) => bankNum),
      companyRow('官网', ({ companyWebsite }) => companyWebsite),
      companyRow('联系方式', ({ companyPhone }) => companyPhone),
      companyRow('经营范围', ({ bizScope }) => bizScope),
      companyRow('其它描述', ({ companyDscp }) => companyDscp),
    ],
  },
  {
    title: '审批信息',
    rows: [
      { label: '审批编号', value: ({ flow }) => flow.processSerialNumber },
      { label: '审批类型', value: ({ flow }) => flow.flowTypeName },
      { label: '审批内容', value: () => '-' },
      { draw: ({ flow }) => <FlowSteps flow={flow} /> },
    ],
  },
]

const styles = createStyle({
  scans: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8 },
  scan: { width: 72, height: 72 },
})
