import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { RequestError } from '@/core/request'
import { loginOk } from '@/core/session'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { type Credentials, canSignIn, type LoginHandler, type SocialChannel } from '@/platform/socialLogin'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { useIsShown } from '@/shared/page/useLeave'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { appleThirdLogin, localPhoneNumberLogin, NEEDS_PHONE, qqThirdLogin, wechatThirdLogin, weiboThirdLogin } from '../service'

type Way = { label: string; icon: IconName; signIn: (credentials: Credentials) => Promise<unknown> }

const ways: { [Channel in SocialChannel]?: Way } = {
  CHANNEL_QQ: { label: 'QQ', icon: 'qq', signIn: qqThirdLogin },
  CHANNEL_WECHAT: { label: '微信', icon: 'wechat', signIn: wechatThirdLogin },
  CHANNEL_SINA: { label: '微博', icon: 'weibo', signIn: weiboThirdLogin },
  CHANNEL_APPLE: { label: '苹果', icon: 'apple', signIn: appleThirdLogin },
}

/**
 * Sign-in with the phone's social accounts. If the phone can report its own number, this is tried first, even before the terms
 * are accepted: the network operator's page asks for its own consent.
 */
export function SocialLogin({ kit, check }: { kit: NonNullable<typeof LoginHandler>; check: boolean }) {
  const { formatMessage } = useIntl()
  const isShown = useIsShown()
  const [usable, setUsable] = useState<SocialChannel[]>([])
  const [isBusy, setBusy] = useState(false)

  const signInWith = async (channel: SocialChannel, signIn: (credentials: Credentials) => Promise<unknown>) => {
    try {
      const credentials = await kit.login({ channel })
      setBusy(true)
      await signIn(credentials)
      await loginOk()
    } catch (error) {
      // Cancelling needs no message.
      if (error instanceof RequestError && error.code === NEEDS_PHONE && isShown()) NavigationService.navigate('BindAccount')
    } finally {
      setBusy(false)
    }
  }
  const press = useAction(signInWith)
  const initialize = async () => {
    const channels = await kit.getChannelInfo()
    setUsable(channels.filter(canSignIn).map(({ channel }) => channel))
    const phone = channels.find(({ channel }) => channel === 'CHANNEL_PHONE')
    if (isShown() && phone?.isChannelSupport && phone.isSupportLogin) await signInWith('CHANNEL_PHONE', signInByNumber)
  }
  useEffect(() => void initialize().catch(() => {}), [])

  const offered = usable.flatMap(channel => {
    const way = ways[channel]
    return way ? [{ channel, ...way }] : []
  })
  return (
    <>
      {offered.length > 0 && (
        <View style={styles.ways}>
          <View style={styles.divider}>
            <View style={styles.line} />
            <Text style={texts.note}>{formatMessage({ id: 'user.login.otherThirdLogin', defaultMessage: '其他登录方式' })}</Text>
            <View style={styles.line} />
          </View>
          <View style={styles.row}>
            {offered.map(({ channel, label, icon, signIn }) => (
              <Pressable
                key={channel}
                label={`${label}登录`}
                onPress={() => (check ? press.run(channel, signIn) : void Toast.info('请先阅读并同意隐私政策和用户协议'))}
              >
                <Icon type={icon} size={44} style={styles.icon} />
              </Pressable>
            ))}
          </View>
        </View>
      )}
      <PageSpinner visible={isBusy} />
    </>
  )
}

async function signInByNumber({ token }: Credentials) {
  if (!token) throw new Error('The phone did not report its number')
  await localPhoneNumberLogin(token)
}

const styles = createStyle({
  ways: { marginTop: 'auto', paddingTop: 24 },
  divider: { flexDirection: 'row', alignItems: 'center', gap: 12, marginHorizontal: 12, marginBottom: 40 },
  line: { flex: 1, height: 0.5, backgroundColor: '$colorBorder' },
  row: { flexDirection: 'row', justifyContent: 'space-around' },
  icon: { opacity: 0.75 },
})
