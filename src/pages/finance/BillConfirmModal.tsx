import { useState } from 'react'
import { View } from 'react-native'
import { Radio } from '@/kit/Radio/Radio'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { AskModal } from '@/shared/dialogs/AskModal'
import { TextBox } from '@/shared/dialogs/TextBox'
import { useAction } from '@/shared/reading/useAction'
import type { BillAnswer } from './service'

type Props = { visible: boolean; onClose: () => void; onConfirm: (answer: BillAnswer) => Promise<unknown> }

/** Asks whether a bill is correct, and for the reason if it is not. Stays open until the backend has accepted the answer. */
export function BillConfirmModal({ visible, onClose, onConfirm }: Props) {
  const [isRight, setRight] = useState(true)
  const [reason, setReason] = useState('')
  const send = useAction(async () => {
    if (isRight) return onConfirm({ confirm: true, failedReason: '' })
    if (!reason.trim()) return Toast.info('请填写确认失败原因')
    return onConfirm({ confirm: false, failedReason: reason })
  })
  const choose = (next: boolean) => {
    setRight(next)
    if (next) setReason('')
  }
  return (
    <AskModal title="账单确认" visible={visible} action={send} onClose={onClose}>
      <Text style={styles.question}>是否确认账单?</Text>
      <Radio.Group value={isRight} label="是否确认账单" onChange={choose}>
        <Radio value={true} position="left">
          是
        </Radio>
        <Radio value={false} position="left">
          否
        </Radio>
      </Radio.Group>
      {!isRight && (
        <View>
          <Text style={styles.question}>
            <Text style={styles.star}>*</Text>确认失败原因
          </Text>
          <TextBox
            rows={4}
            accessibilityLabel="确认失败原因"
            placeholder="请输入确认失败原因"
            value={reason}
            onChange={setReason}
          />
        </View>
      )}
    </AskModal>
  )
}

const styles = createStyle({
  question: { ...texts.body, marginVertical: 8 },
  star: { color: '$primaryColor' },
})
