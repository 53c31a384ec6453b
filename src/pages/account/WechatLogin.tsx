import { useEffect } from 'react'
import { NavigationService } from '@/core/navigation'
import { RequestError } from '@/core/request'
import { loginOk } from '@/core/session'
import { Loading } from '@/kit/Loading'
import { Toast } from '@/kit/Toast'
import { isWechat } from '@/platform/flags'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { NEEDS_PHONE, webWechatLogin } from './service'

/** WeChat's browser returns to this page after the authorization. Signs the user in. */
export default function WechatLogin() {
  const leave = useLeave()
  const { code = '', state = '' } = useParams('WechatLogin')
  useEffect(() => void signIn(code, state, leave), [code, state])
  return (
    <PageWrapper trackTitle="微信登录">
      <Loading />
    </PageWrapper>
  )
}

async function signIn(code: string, state: string, leave: ReturnType<typeof useLeave>) {
  try {
    if (!isWechat || !code) throw new Error('Not opened by WeChat')
    await webWechatLogin({ code, state })
    await loginOk()
  } catch (error) {
    if (error instanceof RequestError && error.code === NEEDS_PHONE) return leave(() => NavigationService.replace('BindAccount'))
    Toast.info('微信登录失败，请用其他方式登录')
    // Opened through its group, since opening it by name redirects guests in WeChat back to the authorization.
    void leave(() => NavigationService.replace('Auth', { screen: 'Login' }))
  }
}
