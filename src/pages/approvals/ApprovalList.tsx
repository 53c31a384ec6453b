import { useRef, useState } from 'react'
import { NavigationService } from '@/core/navigation'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Row } from '@/shared/cards/Card'
import type { ListHandle } from '@/shared/lists/PagedList'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { formatDate } from '@/vocabulary/dates'
import { DecisionModal } from './DecisionModal'
import { type ApprovalQuery, type ApprovalTask, type Decision, getApprovalList } from './service'

/** Approvals that await the user's decision, those already decided, and the progress of related workflows. */
export default function ApprovalList() {
  const [decision, setDecision] = useState<Decision>()
  const list = useRef<ListHandle<ApprovalTask>>(null)
  return (
    <>
      <RecordListPage
        ref={list}
        title="我的审批"
        tabs={tabs}
        getData={getApprovalList}
        query={pendingQuery}
        keyOf={({ taskId }) => taskId}
        emptyLabel="暂无审批"
        card={({ taskId, bizId, typeName = '', processName, stats }, _, tab) => ({
          title: processName,
          state: <Text style={texts.note}>{typeName}</Text>,
          rows: rows[tab],
          onPress: partnerTypes.includes(typeName)
            ? () => NavigationService.navigate('ApprovalDetail', { id: bizId, typeName, showAction: tab === 'WAIT' })
            : undefined,
          actions: [
            { label: '拒绝', press: () => setDecision({ taskId, auditResult: false }) },
            { label: '通过', look: 'main' as const, press: () => setDecision({ taskId, auditResult: true }) },
          ].filter(() => tab === 'WAIT' && stats === '0'),
        })}
      />
      <DecisionModal decision={decision} onClose={() => setDecision(undefined)} onDone={() => list.current?.refresh()} />
    </>
  )
}

const partnerTypes = ['合作伙伴创建审批类型', '合作伙伴变更审批类型']

const pendingQuery: ApprovalQuery = { stats: 0, logType: 2 }
const flows: ApprovalQuery = { stats: null, logType: 1 }
const tabs = [
  { key: 'WAIT', title: '待我审批' },
  { key: 'DEALED', title: '我已审批', query: { stats: 1 } as const },
  { key: 'UNFINISHED', title: '未完结', query: flows, keep: ({ stats }: ApprovalTask) => stats === '0' },
  { key: 'FINISHED', title: '已完结', query: flows, keep: ({ stats }: ApprovalTask) => stats !== '0' },
]

const starter: Row<ApprovalTask> = { label: '发起人', value: ({ processCreateUserName }) => processCreateUserName }
const started: Row<ApprovalTask> = { label: '发起时间', value: ({ startTime }) => formatDate(startTime) }
const former: Row<ApprovalTask> = { label: '上一审批人', value: ({ leftUserName }) => leftUserName }
const decided: Row<ApprovalTask> = { label: '审批时间', value: ({ lastUpdateAt }) => formatDate(lastUpdateAt) }
const next: Row<ApprovalTask> = { label: '下一审批人', value: ({ currentUserList }) => currentUserList?.name }

const rows: Record<string, Row<ApprovalTask>[]> = {
  WAIT: [starter, started, former, decided],
  DEALED: [starter, started, decided, next],
  UNFINISHED: [started, next],
  FINISHED: [started, { ...decided, label: '完结时间' }],
}
