// biome-ignore lint/style/noRestrictedImports: the shared steps are horizontal and have no room for remarks.
import { Steps } from '@/kit/Steps/Steps'
import { themes } from '@/kit/style'
import { formatDate } from '@/vocabulary/dates'
import type { ApprovalFlow, FlowTask } from './service'

/** Steps of a workflow: who started it, who decided what, and whose turn it is. */
export function FlowSteps({ flow: { startorInfo = {}, flowTasks = [], status } }: { flow: ApprovalFlow }) {
  return (
    <Steps direction="vertical" style={{ marginTop: 12 }}>
      <Steps.Step
        styles={readable}
        status="finish"
        title="发起审批"
        description={joinLines(`发起人：${startorInfo.userName ?? ''}`, startorInfo.startTime)}
      />
      {flowTasks.map(task => {
        const { taskCompleteUserName, remark } = task.resultContext ?? {}
        return (
          <Steps.Step
            styles={readable}
            key={task.id}
            {...stateOf(task)}
            description={joinLines(
              taskCompleteUserName && `审批人：${taskCompleteUserName}`,
              remark && `审批意见：${remark}`,
              formatDate(task.endTime),
            )}
          />
        )
      })}
      {status !== 0 && (
        <Steps.Step styles={readable} status="finish" title="审批结束" description={formatDate(flowTasks.at(-1)?.endTime)} />
      )}
    </Steps>
  )
}

function stateOf({ isHistory, authTag, resultContext }: FlowTask) {
  if (!isHistory) return { status: 'wait', title: authTag ? '待我审批' : '待审批' } as const
  return resultContext?.auditResult
    ? ({ status: 'finish', title: '审批通过' } as const)
    : ({ status: 'error', title: '审批未通过' } as const)
}

const joinLines = (...texts: (string | undefined)[]) => texts.filter(Boolean).join('\n')

/** Remarks must be easy to read, especially those of rejections. */
const readable = { desc: { color: themes.$colorBtnText }, errorDesc: { color: themes.$colorBtnText } }
