import { useRef, useState } from 'react'
import type { Id } from '@/core/pages'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { change } from '@/shared/cards/ActionRow'
import { AskModal } from '@/shared/dialogs/AskModal'
import { TextBox } from '@/shared/dialogs/TextBox'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { approvalDeal, type Decision, findDecidedStep } from './service'

type Props = {
  /** The decision to confirm. */
  decision?: Decision
  onClose: () => void
  /** Refetches the data of the page. */
  onDone: () => unknown
}

/** Asks for a remark and submits a decision. Stays open until the workflow has accepted it. */
export function DecisionModal({ decision, onClose, onDone }: Props) {
  const [remark, setRemark] = useState('')
  // Keeps the title while the dialog fades out.
  const [last, setLast] = useState(decision)
  if (decision && decision !== last) {
    setLast(decision)
    setRemark('')
  }
  /** The first result sent for each step. */
  const results = useRef(new Map<Id, boolean>())
  // Repeating a request is safe, since each step is decided only once.
  const submitDecision = useCommit({
    name: '审批',
    send: (sent: Decision) => {
      if (!results.current.has(sent.taskId)) results.current.set(sent.taskId, sent.auditResult)
      return approvalDeal(sent)
    },
    find: async sent => {
      // The backend tells that a step was decided, but not how.
      if (results.current.get(sent.taskId) !== sent.auditResult) throw new Error('The step may have the opposite result')
      return findDecidedStep(sent)
    },
    resultPage: '我的审批',
    isIdempotent: true,
  })
  const send = useAction(async () => {
    if (!decision) return
    const submitAndWait = async () => {
      await submitDecision({ ...decision, remark: remark || undefined })
      await new Promise(resolve => setTimeout(resolve, WORKFLOW_DELAY))
    }
    await change({ send: submitAndWait, done: '操作成功', reread: () => void onDone() })
    onClose()
  })
  return (
    <AskModal
      title={last?.auditResult ? '审批通过' : '审批拒绝'}
      visible={!!decision}
      closable={false}
      cancelText="关闭"
      action={send}
      onClose={onClose}
    >
      <Text style={texts.body}>审批意见</Text>
      <TextBox accessibilityLabel="审批意见" value={remark} onChange={setRemark} style={styles.remark} />
    </AskModal>
  )
}

/** The workflow responds before it has determined the next approver. */
const WORKFLOW_DELAY = 2000

const styles = createStyle({ remark: { marginTop: 8 } })
