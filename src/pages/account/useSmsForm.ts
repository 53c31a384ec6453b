import { useRef } from 'react'
import type { FormHandle } from '@/kit/Form/Form'
import { useCaptcha } from '@/shared/forms/useCaptcha'

type CodeRequest = { mobile: string; captcha: string; token: string }

/**
 * A form with a code by text message: it has the fields "mobile" and "captcha", and the code is sent once both are
 * right. A captcha serves once, so a request that fails brings a new one.
 *
 *     const { form, captcha, sendSms } = useSmsForm(sendSmsForQuickLogin)
 *     <Form ref={form}> … extra={captcha.picture} … extra={<Sms onSendSms={sendSms} />} </Form>
 */
export function useSmsForm(send: (request: CodeRequest) => Promise<unknown>) {
  const form = useRef<FormHandle>(null)
  const captcha = useCaptcha()

  const sendSms = async () => {
    const checked = await form.current?.submitFields(['mobile', 'captcha'])
    if (!checked?.values) return
    const { mobile, captcha: text } = checked.values
    try {
      return await send({ mobile, captcha: text, token: captcha.token })
    } catch (error) {
      captcha.renew()
      throw error
    }
  }
  return { form, captcha, sendSms }
}
