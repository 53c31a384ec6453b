import { useState } from 'react'
import { TextArea } from '@/kit/Input/TextArea'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { change } from '@/shared/cards/ActionRow'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { PageFoot } from '@/shared/page/PageFoot'
import { useAction } from '@/shared/reading/useAction'
import { approvalDeal, type Decision } from './service'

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
  const send = useAction(async () => {
    if (!decision) return
    const take = async () => {
      await approvalDeal({ ...decision, remark: remark || undefined })
      await new Promise(resolve => setTimeout(resolve, MOVING_ON))
    }
    await change({ send: take, done: '操作成功', reread: () => void onDone() })
    onClose()
  })
  const leaveUnlessBusy = () => !send.busy && onClose()
  const buttons = [
    { label: '关闭', press: leaveUnlessBusy, disabled: send.busy },
    { label: '确定', press: () => send.run(), busy: send.busy },
  ]
  return (
    <CommonModal
      popup={false}
      closable={false}
      title={last?.auditResult ? '审批通过' : '审批拒绝'}
      visible={!!decision}
      onClose={leaveUnlessBusy}
      footerProps={{ renderFooter: () => <PageFoot buttons={buttons} /> }}
    >
      <Text style={styles.label}>审批意见</Text>
      <TextArea
        rows={3}
        accessibilityLabel="审批意见"
        value={remark}
        onChange={setRemark}
        style={styles.area}
        inputStyle={styles.input}
      />
    </CommonModal>
  )
}

/** The flow answers before it has made out whose turn is next. */
const MOVING_ON = 2000

const styles = createStyle({
  label: texts.body,
  input: { backgroundColor: 'transparent' },
  area: { marginTop: 8, borderRadius: '$radius_common', backgroundColor: '$colorBackground' },
})
