import { flag, id, looseRecord, number, oneOf, paged, record, text } from './arguments'
import { type Caller, func, get, page, post, put, records, refuse } from './mall'
import type { Account, World } from './world/world'

// Approvals by several people, one after the other.

type Task = { id: number; approver: Account; endTime?: number; auditResult?: boolean; remark?: string }
type Flow = {
  /** Also the id of the application. */
  id: number
  typeName: string
  title: string
  /** The company that the application concerns. */
  company: string
  starter: string
  startedAt: number
  tasks: Task[]
}

const day = 86400000

const kinds = [
  ['合作伙伴创建审批类型', '新增合作伙伴审批'],
  ['合作伙伴变更审批类型', '合作伙伴资料变更审批'],
  ['合同新增', '销售合同新增审批'],
  ['合作伙伴创建审批类型', '新增经销商审批'],
  ['合同变更', '销售合同变更审批'],
  ['价格调整', '区域价格调整审批'],
] as const
const companies = [
  '通州筑梦装饰工程有限公司',
  '河北燕赵恒通建筑材料贸易有限公司',
  '天津滨海新区华港国际建筑装饰材料供应链管理有限责任公司',
  '京东南建材商行',
  '山西晋中宏图建设集团有限公司',
]

/** Each workflow has three approvers. The newest workflows are in progress, the oldest are closed. */
export const flows = records((world: World): Flow[] => {
  const approvers = ['dealer', 'subAccount', 'bigConsumer'].flatMap(key => world.accounts.filter(known => known.key === key))
  return Array.from({ length: 34 }, (_, index) => {
    const [typeName, title] = kinds[index % kinds.length] ?? kinds[0]
    const startedAt = Math.round(world.openedAt - (index + 1) * 0.7 * day)
    const isOver = index >= 18
    const taken = isOver ? 3 - (index % 3) : index < 12 ? 0 : 1 + (index % 2)
    return {
      id: world.newId(),
      typeName,
      title,
      company: companies[index % companies.length] ?? '',
      starter: index % 2 ? '刘洋' : '孙倩',
      startedAt,
      tasks: approvers.map((approver, position) => {
        if (position >= taken) return { id: world.newId(), approver }
        const auditResult = !isOver || taken === 3 || position < taken - 1
        const remark = auditResult ? (position ? '' : '资料齐全，同意。') : '营业执照已过期，请更新后重新提交。'
        return { id: world.newId(), approver, endTime: startedAt + (position + 1) * 5000000, auditResult, remark }
      }),
    }
  })
})

const isEnded = ({ tasks }: Flow) =>
  tasks.some(({ auditResult }) => auditResult === false) || tasks.every(({ endTime }) => endTime)
const currentTask = (flow: Flow) => (isEnded(flow) ? undefined : flow.tasks.find(({ endTime }) => !endTime))

const search = { definition: number, pageSize: number, stats: oneOf(0, 1).nullable(), logType: oneOf(1, 2), pageNo: number }

post('/api/flow/center/tasks/mobile-search', search, ({ stats, logType, ...query }, { world, user }) => {
  const rows = flows(world).flatMap(flow => {
    const own = flow.tasks.find(({ approver }) => approver === user)
    if (!own) return []
    if (logType === 1) return toRow(flow, isEnded(flow) ? '1' : '0', own)
    if (stats === 0) return currentTask(flow) === own ? toRow(flow, '0', own) : []
    return own.endTime ? toRow(flow, '1', own) : []
  })
  return page(rows, query)
})

function toRow(flow: Flow, stats: string, own: Task) {
  const taken = flow.tasks.filter(({ endTime }) => endTime)
  const current = currentTask(flow)
  const { endTime = taken.at(-1)?.endTime } = own
  return {
    taskId: own.id,
    bizId: flow.id,
    stats,
    processName: flow.title,
    typeName: flow.typeName,
    processCreateUserName: flow.starter,
    startTime: flow.startedAt,
    leftUserName: taken.at(-1)?.approver.nickname ?? flow.starter,
    lastUpdateAt: isEnded(flow) ? taken.at(-1)?.endTime : endTime,
    currentUserList: current && { name: current.approver.nickname },
  }
}

const decision = { auditResult: flag, remark: text.optional(), formData: record({ taskInstanceId: id }) }

put('/api/flow/base/process/mobile-run', decision, ({ formData, auditResult, remark }, { world, user }) => {
  const flow = flows(world).find(({ tasks }) => tasks.some(task => task.id === formData.taskInstanceId))
  const task = flow && currentTask(flow)
  if (task?.id !== formData.taskInstanceId || task.approver !== user) return refuse('该审批已处理，或无需您审批')
  Object.assign(task, { auditResult, remark, endTime: Date.now() })
  return null
})

get('/api/flow/operate/mobile-process/:id', looseRecord({ id }), (asked, caller) => {
  const flow = find(caller, asked.id)
  const current = currentTask(flow)
  return {
    processSerialNumber: `SP${flow.id}`,
    flowTypeName: flow.typeName,
    status: current ? 0 : 1,
    startorInfo: { userName: flow.starter, startTime: new Date(flow.startedAt).toLocaleString('zh-CN', { hour12: false }) },
    // No further approvers after a rejection.
    flowTasks: flow.tasks
      .filter(({ endTime }) => current || endTime)
      .map(task => ({
        id: task.id,
        authTag: task === current && task.approver === caller.user,
        isHistory: !!task.endTime,
        endTime: task.endTime,
        resultContext: { auditResult: task.auditResult, taskCompleteUserName: task.approver.nickname, remark: task.remark },
      })),
  }
})

const find = ({ world, user }: Caller, key: number) =>
  flows(world).find(flow => flow.id === key && flow.tasks.some(({ approver }) => approver === user)) ?? refuse('审批不存在')

const toOrder = ({ id: key, title, typeName, company, starter, startedAt }: Flow) => ({
  id: key,
  batchCode: `PC${key}`,
  orderCode: `SQ${key}`,
  title: `${company}${title.replace('审批', '')}`,
  applyType: /变更|调整/.test(typeName) ? 'MODIFY' : 'ADD',
  businessType: 'PARTNER',
  createdAt: startedAt,
  createdBy: { id: 1, username: starter },
  sourceName: '运营后台',
  remark: key % 2 ? '旺季前完成' : '',
  processInstanceId: key,
})

func('contract2b_QueryContractApplyDetailFunc', paged({ id }), (asked, caller) => ({
  id: asked.id,
  applyOrderBO: toOrder(find(caller, asked.id)),
}))

func('partner2b_QueryApproveCreateCompanyFunc', paged({ id }), (asked, caller) => {
  const flow = find(caller, asked.id)
  const { world } = caller
  const code = `91110112MA0${flow.id}`
  const scan = { name: '营业执照.svg', url: '/pictures/license.svg', type: 'svg' }
  return {
    id: flow.id,
    applyOrderBO: toOrder(flow),
    companyTO: {
      company: {
        id: flow.id,
        companyName: flow.company,
        region: { regionName: '中国' },
        currency: { currencyName: '人民币' },
        organizationType: 'ENTERPRISE',
        companyCorporation: '张海涛',
        socialCreditCode: code,
        companyType: 'DEALER',
        parentCompany: flow.id % 2 ? { companyName: '华北建材控股集团' } : undefined,
        district: { districtName: '北京/北京市/通州区' },
        companyAddress: '张家湾镇光华路16号院3号楼2层205室',
        isUnifiedCode: true,
        licenseCode: code,
        companyAttachment: { files: flow.id % 3 ? [scan, { ...scan, url: `${scan.url}?page=2` }] : [] },
        organizationCode: code.slice(8, 17),
        taxpayersType: 'GENERAL_TAXPAYER',
        taxpayersNum: code,
        companyFunding: '500万元',
        foundDate: world.openedAt - 2600 * day,
        openDate: world.openedAt - 2600 * day,
        closeDate: world.openedAt + 4700 * day,
        runningStatus: 'SUBSISTING',
        bankName: '中国建设银行',
        branchBankName: '中国建设银行北京通州支行',
        accountName: flow.company,
        bankNum: `1100107${flow.id}53012345`,
        companyPhone: '010-69551234',
        bizScope: '销售建筑材料、装饰材料、五金交电；建筑装饰工程设计与施工。',
      },
    },
  }
})
