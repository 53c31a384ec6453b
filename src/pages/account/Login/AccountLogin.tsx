import { useRef, useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { RequestError } from '@/core/request'
import { loginOk } from '@/core/session'
import type { FormValues } from '@/kit/Form/FieldForm'
import { Form, type FormHandle } from '@/kit/Form/Form'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { useCaptcha } from '@/shared/forms/useCaptcha'
import { LoginField } from '../LoginField'
import { captchaChallenge, login } from '../service'
import { type Agreement, LoginActions } from './LoginActions'
import { loginTexts } from './loginTexts'

/** Signing in with a password. The backend may ask for a captcha as well; from then on the form has one. */
export function AccountLogin(agreement: Agreement) {
  const { formatMessage } = useIntl()
  const form = useRef<FormHandle>(null)
  const [hasCaptcha, setHasCaptcha] = useState(false)
  const { picture, token } = useCaptcha({ enabled: hasCaptcha })

  const signIn = async ({ identify, password, captcha }: FormValues) => {
    if (!hasCaptcha && (await captchaChallenge(identify))) return setHasCaptcha(true)
    try {
      await login({ identify, password, captcha, token })
    } catch (error) {
      // The request client leaves it to this page to say what went wrong.
      if (!(error instanceof RequestError)) throw error
      const isRefused = error.status && error.status < 500
      const refusal = formatMessage({ id: 'user.login.noExist', defaultMessage: '用户名或密码不正确' })
      Toast.info({ content: isRefused ? refusal : error.message, mask: true })
      return
    }
    await loginOk()
  }

  return (
    <>
      <Form ref={form} listBodyStyle={{ paddingHorizontal: 0 }}>
        <LoginField kind="identify" texts={loginTexts.identify} />
        {hasCaptcha && <LoginField kind="captcha" texts={loginTexts.captcha} extra={picture} />}
        <LoginField kind="password" texts={loginTexts.password} last />
      </Form>
      <Pressable accessibilityRole="link" style={styles.forgotten} onPress={() => NavigationService.navigate('ForgetPassword')}>
        <Text style={styles.forgottenText}>
          {formatMessage({ id: 'user.forgetPassword.forgetPassword', defaultMessage: '忘记密码' })}
        </Text>
      </Pressable>
      <LoginActions {...agreement} form={form} onLogin={signIn} />
    </>
  )
}

const styles = createStyle({
  forgotten: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  forgottenText: { fontSize: '$fontSize_14', color: '$colorBtnText' },
})
