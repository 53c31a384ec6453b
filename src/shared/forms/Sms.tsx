import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { Sending } from '@/shared/page/Sending'
import { useAction } from '@/shared/reading/useAction'
import { useCountDown } from '@/shared/reading/useCountDown'

type Props = {
  /** Sends the code. A falsy result, or one with an `error`, means that none was sent. */
  onSendSms: () => Promise<unknown>
}

/** A button that sends an SMS code, at most once a minute. */
export function Sms({ onSendSms }: Props) {
  const { formatMessage } = useIntl()
  const [readyAt, setReadyAt] = useState<number>()
  const { leftTime } = useCountDown(readyAt, { onEnd: () => setReadyAt(undefined) })
  const count = Math.min(SECONDS, Math.max(0, Math.ceil(leftTime / 1000) - 1))

  const send = useAction(async () => {
    const answer = await onSendSms()
    if (!answer || (typeof answer === 'object' && 'error' in answer && answer.error)) return
    // One more second, so that the countdown ends with 0.
    setReadyAt(Date.now() + (SECONDS + 1) * 1000)
    Toast.info(formatMessage({ id: 'common.sms.sendSuccess', defaultMessage: '验证码发送成功' }), 2)
  })

  return (
    <>
      <Button
        type="primary"
        size="small"
        disabled={!!readyAt || send.busy}
        style={styles.button}
        textStyle={styles.text}
        onPress={() => send.run()}
      >
        {readyAt
          ? formatMessage({ id: 'common.sms.countDown', defaultMessage: '{count}s后重新发送' }, { count })
          : send.busy
            ? '发送中...'
            : formatMessage({ id: 'common.sms.sendCode', defaultMessage: '获取验证码' })}
      </Button>
      <Sending visible={send.busy} />
    </>
  )
}

const SECONDS = 60

const styles = createStyle({
  button: { width: 94, height: 32, borderRadius: 20 },
  text: { fontSize: 12, color: '$white' },
})
