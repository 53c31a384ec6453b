import { useState } from 'react'
import { View } from 'react-native'
import { requireContent } from '@/core/operations'
import { Button } from '@/kit/Button'
import { Modal } from '@/kit/Modal'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { change } from '@/shared/cards/ActionRow'
import { Rate } from '@/shared/cards/Rate'
import { TextBox } from '@/shared/dialogs/TextBox'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { evaluateOrder, getOrderDetail, type KnownOrder } from '../service'

type Props = { order: KnownOrder; visible: boolean; onClose: () => void; onChange: () => Promise<unknown> }

export function RatingDialog({ order, visible, onClose, onChange }: Props) {
  const [score, setScore] = useState(0)
  const [text, setText] = useState('')
  const rate = useCommit({
    name: '评价',
    send: evaluateOrder,
    find: async () => {
      const now = requireContent(await getOrderDetail(order.tradeOrderCode ?? ''))
      return now.evaluation ? now : undefined
    },
    of: order.id,
  })
  const submit = useAction(async () => {
    if (!score) return void Toast.info('请选择评分星级')
    if (!text.trim()) return void Toast.info('请填写评价内容')
    await change({
      send: () => rate({ id: order.id, evaluation: text, evaluationScore: score }).then(onClose),
      done: '提交成功',
      reread: onChange,
    })
  })
  return (
    <Modal visible={visible} label="评价" maskClosable={false} style={styles.card} onClose={onClose}>
      <Text style={styles.title} accessibilityRole="header">
        评价
      </Text>
      <View style={styles.stars}>
        {order.evaluation ? (
          <Rate key="given" value={order.evaluationScore} size={24} allowHalf={false} disabled />
        ) : (
          <Rate value={score} size={24} allowHalf={false} disabled={submit.busy} onChange={setScore} />
        )}
      </View>
      {order.evaluation ? (
        <Text style={styles.text}>{order.evaluation}</Text>
      ) : (
        <TextBox autoHeight count={200} placeholder="请输入评价内容" disabled={submit.busy} value={text} onChange={setText} />
      )}
      <View style={styles.buttons}>
        <Button style={styles.button} onPress={onClose}>
          {order.evaluation ? '关闭' : '取消'}
        </Button>
        {!order.evaluation && (
          <Button type="primary" style={styles.button} loading={submit.busy} onPress={() => submit.run()}>
            提交
          </Button>
        )}
      </View>
    </Modal>
  )
}

const styles = createStyle({
  card: { width: 260, padding: 16, borderRadius: '$radius_common', backgroundColor: '$white' },
  title: { ...texts.title, textAlign: 'center' },
  stars: { alignItems: 'center', marginVertical: 12 },
  text: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 16 },
  button: { flex: 1, height: 36, borderRadius: 18 },
})
