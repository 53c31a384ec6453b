import { loginOk } from '@/core/session'
import { Form } from '@/kit/Form/Form'
import { Sms } from '@/shared/forms/Sms'
import { DEFAULT_AREA_CODE_MOBILE } from '@/vocabulary/phoneNumbers'
import { LoginField } from '../LoginField'
import { loginBySms, sendSmsForQuickLogin } from '../service'
import { useSmsForm } from '../useSmsForm'
import { type Agreement, LoginActions } from './LoginActions'
import { loginTexts } from './loginTexts'

/** Signing in with a code by text message. */
export function QuickLogin(agreement: Agreement) {
  const { form, captcha, sendSms } = useSmsForm(request => sendSmsForQuickLogin({ ...request, prefix }))
  return (
    <>
      <Form ref={form} listBodyStyle={{ paddingHorizontal: 0 }}>
        <LoginField kind="mobile" texts={loginTexts.mobile} />
        <LoginField kind="captcha" texts={loginTexts.captcha} extra={captcha.picture} />
        <LoginField kind="smsCode" texts={loginTexts.smsCode} extra={<Sms onSendSms={sendSms} />} last />
      </Form>
      <LoginActions
        {...agreement}
        form={form}
        onLogin={async ({ mobile, captcha: text, smsCode }) => {
          await loginBySms({ mobile, captcha: text, smsCode, prefix })
          await loginOk()
        }}
      />
    </>
  )
}

const prefix = DEFAULT_AREA_CODE_MOBILE.value
