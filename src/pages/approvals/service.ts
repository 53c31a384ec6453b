import { commitOptions, type Field, func, type Paged, type PageQuery, rowsOf, selectFields } from '@/core/operations'
import type { Id } from '@/core/pages'
import { request } from '@/core/request'
import type { ORGANIZATION, TAXPAYER } from '@/vocabulary/merchants'

// Approvals for companies that want to become partners, and for contracts.

/** A pending step of a workflow, or the workflow itself. */
export type ApprovalTask = {
  taskId: Id
  /** Id of the application. */
  bizId?: Id
  /** "0": open. */
  stats?: string
  processName?: string
  typeName?: string
  processCreateUserName?: string
  startTime?: number
  /** The previous approver. */
  leftUserName?: string
  lastUpdateAt?: number
  /** The next approvers. */
  currentUserList?: { name?: string }
}

/** `logType` 2: steps of this user, pending (`stats` 0) or decided (1). 1: whole workflows, open and closed. */
export type ApprovalQuery = { stats: 0 | 1 | null; logType: 1 | 2 }

export const getApprovalList = ({ pageNo = 1, pageSize = 10, ...query }: ApprovalQuery & PageQuery) =>
  request<Paged<ApprovalTask>>('/api/flow/center/tasks/mobile-search', {
    method: 'POST',
    data: { definition: 2, pageSize, ...query, pageNo },
  })

export type Decision = { taskId: Id; auditResult: boolean; remark?: string }

export const approvalDeal = ({ taskId, ...decision }: Decision) =>
  request(`/api/flow/base/process/mobile-run?taskInstanceId=${encodeURIComponent(taskId)}`, {
    method: 'PUT',
    data: { ...decision, formData: { taskInstanceId: taskId } },
    ...commitOptions,
  })

/** Finds the step among those that this user has decided. */
export const findDecidedStep = async ({ taskId }: Decision) =>
  rowsOf(await getApprovalList({ stats: 1, logType: 2, pageSize: 100 })).find(task => task.taskId === taskId)

export type ApplyOrder = {
  batchCode?: string
  orderCode?: string
  title?: string
  applyType?: string
  createdAt?: number
  createdBy?: { username?: string }
  sourceName?: string
  remark?: string
  processInstanceId?: Id
}

export type PartnerCompany = {
  companyName?: string
  region?: { regionName?: string }
  currency?: { currencyName?: string }
  organizationType?: keyof typeof ORGANIZATION
  companyCorporation?: string
  socialCreditCode?: string
  companyType?: string
  parentCompany?: { companyName?: string }
  district?: { districtName?: string }
  companyAddress?: string
  /** A single certificate that replaces three. */
  isUnifiedCode?: boolean
  licenseCode?: string
  companyAttachment?: { files?: { url?: string; name?: string; type?: string }[] }
  organizationCode?: string
  taxpayersType?: keyof typeof TAXPAYER
  taxpayersNum?: string
  companyFunding?: string | number
  foundDate?: number
  openDate?: number
  closeDate?: number
  runningStatus?: string
  bankName?: string
  branchBankName?: string
  accountName?: string
  bankNum?: string
  companyWebsite?: string
  companyPhone?: string
  bizScope?: string
  companyDscp?: string
}

export type ApprovalFlow = {
  processSerialNumber?: string
  flowTypeName?: string
  /** 0: in progress. */
  status?: number
  /** `startTime` is already formatted. */
  startorInfo?: { userName?: string; startTime?: string }
  flowTasks?: FlowTask[]
}
export type FlowTask = {
  id: Id
  /** Whether this user may decide the step. */
  authTag?: boolean
  /** Whether the step was decided. */
  isHistory?: boolean
  endTime?: number
  resultContext?: { auditResult?: boolean; taskCompleteUserName?: string; remark?: string }
}

type Application = { applyOrderBO?: ApplyOrder; companyTO?: { company?: PartnerCompany } }
export type Approval = { order: ApplyOrder; company?: PartnerCompany; flow: ApprovalFlow }

/** An application and its approval workflow. */
export async function getApproval({ id, typeName = '' }: { id: Id; typeName?: string }): Promise<Approval | undefined> {
  const isContract = ['合同新增', '合同变更'].includes(typeName)
  const application = await (isContract ? getContractApprovalDetail(id) : getPartnerApprovalDetail(id))
  const { applyOrderBO: order, companyTO } = application ?? {}
  const flow = order?.processInstanceId && (await getTaskFlow(order.processInstanceId))
  return order && flow ? { order, flow, company: isContract ? undefined : (companyTO?.company ?? {}) } : undefined
}

const getTaskFlow = (processId: Id) => request<ApprovalFlow>(`/api/flow/operate/mobile-process/${encodeURIComponent(processId)}`)

const getContractApprovalDetail = (id: Id) =>
  func<Application>(
    'contract2b_QueryContractApplyDetailFunc',
    selectFields(['id', 'applyOrderBO', 'newContract', 'thingTermList', 'skuTermList', 'categoryTermList'], { id }),
  )

const getPartnerApprovalDetail = (id: Id) =>
  func<Application>('partner2b_QueryApproveCreateCompanyFunc', selectFields(partnerFields, { id }))

const layout = (name: string): Field => ({ name, fields: ['id'] })

const partnerFields: Field[] = [
  'id',
  {
    name: 'applyOrderBO',
    fields: [
      ...['id', 'batchCode', 'orderCode', 'title', 'applyType', 'businessType', 'createdAt'],
      { name: 'createdBy', fields: ['id', 'username'] },
      ...['sourceName', 'remark', 'attachment', 'processInstanceId'],
    ],
  },
  {
    name: 'companyTO',
    fields: [
      'id',
      layout('optionalForm'),
      layout('productFieldsShows'),
      layout('taxItemFieldsShows'),
      layout('bankAccountFieldsShows'),
      layout('contactFieldsShows'),
      layout('stockHolderFieldsShows'),
      {
        name: 'company',
        fields: [
          ...['id', 'companyName'],
          { name: 'region', fields: ['id', 'regionName'] },
          { name: 'currency', fields: ['id', 'currencyName'] },
          ...['organizationType', 'companyCorporation', 'socialCreditCode', 'companyType'],
          { name: 'parentCompany', fields: ['id', 'companyName'] },
          { name: 'district', fields: ['id', 'districtName'] },
          ...['companyAddress', 'isUnifiedCode', 'licenseCode', 'companyAttachment', 'organizationCode', 'taxpayersType'],
          ...['taxpayersNum', 'companyFunding', 'foundDate', 'openDate', 'closeDate', 'runningStatus', 'bankName'],
          ...['branchBankName', 'accountName', 'bankNum', 'companyWebsite', 'companyPhone', 'bizScope', 'companyDscp'],
          'merchantType',
        ],
      },
      {
        name: 'companyProducts',
        fields: [
          'id',
          { name: 'category', fields: ['id', 'categoryName'] },
          ...['companyProductQualification', 'companyProductAttachment'],
        ],
        page: { curPage: 1, pageSize: 650 },
      },
    ],
  },
]
