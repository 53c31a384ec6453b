import { type Field, func, once, type Paged, type PageQuery, rowsOf, selected } from '@/core/operations'
import type { Id } from '@/core/pages'
import { request } from '@/core/request'
import type { ORGANIZATION, TAXPAYER } from '@/vocabulary/merchants'

// What people have to agree to before it holds: companies that want to work with the group, and contracts.

/** A step of a flow that somebody has to take, or the flow itself. */
export type ApprovalTask = {
  taskId: Id
  /** The application. */
  bizId?: Id
  /** "0": open. */
  stats?: string
  processName?: string
  typeName?: string
  processCreateUserName?: string
  startTime?: number
  /** Who has decided before. */
  leftUserName?: string
  lastUpdateAt?: number
  /** Who decides next. */
  currentUserList?: { name?: string }
}

/** `logType` 2: what this user has to do with (`stats` 0), or has done (1). 1: whole flows, open and ended ones. */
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
    ...once,
  })

/** The step among those that this user has taken. */
export const findDecided = async ({ taskId }: Decision) =>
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
  /** One certificate stands for three. */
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
  /** 0: it is still under way. */
  status?: number
  /** `startTime` is ready to be read. */
  startorInfo?: { userName?: string; startTime?: string }
  flowTasks?: FlowTask[]
}
export type FlowTask = {
  id: Id
  /** This user may take it. */
  authTag?: boolean
  /** It has been taken. */
  isHistory?: boolean
  endTime?: number
  resultContext?: { auditResult?: boolean; taskCompleteUserName?: string; remark?: string }
}

type Application = { applyOrderBO?: ApplyOrder; companyTO?: { company?: PartnerCompany } }
export type Approval = { order: ApplyOrder; company?: PartnerCompany; flow: ApprovalFlow }

/** An application with the flow that decides on it. */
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
    selected(['id', 'applyOrderBO', 'newContract', 'thingTermList', 'skuTermList', 'categoryTermList'], { id }),
  )

const getPartnerApprovalDetail = (id: Id) =>
  func<Application>('partner2b_QueryApproveCreateCompanyFunc', selected(partnerFields, { id }))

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
