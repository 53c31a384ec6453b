import { useState } from 'react'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { change } from '@/shared/cards/ActionRow'
import { AskModal } from '@/shared/dialogs/AskModal'
import { TextBox } from '@/shared/dialogs/TextBox'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { approvalDeal, type Decision, findDecided } from './service'

type Props = {
  /** What is about to be decided. */
  decision?: Decision
  onClose: () => void
  /** Reads anew what the page shows of it. */
  onDone: () => unknown
}

/** Asks for a remark and sends a decision. It stays until the flow has taken it. */
export function DecisionModal({ decision, onClose, onDone }: Props) {
  const [remark, setRemark] = useState('')
  // Its title stays while it fades.
  const [last, keep] = useState(decision)
  if (decision && decision !== last) {
    keep(decision)
    setRemark('')
  }
  // Each step is taken once.
  const decide = useCommit({ name: '审批', send: approvalDeal, find: findDecided, seenAt: '我的审批', isRepeatable: true })
  const send = useAction(async () => {
    if (!decision) return
    const take = async () => {
      await decide({ ...decision, remark: remark || undefined })
      await new Promise(resolve => setTimeout(resolve, MOVING_ON))
    }
    await change({ send: take, done: '操作成功', reread: () => void onDone() })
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

/** The flow answers before it has made out whose turn is next. */
const MOVING_ON = 2000

const styles = createStyle({ remark: { marginTop: 8 } })
