import { ScrollView, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { canSignIn, LoginHandler } from '@/platform/socialLogin'
import { confirm } from '@/shared/dialogs/dialogs'
import { Failed } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { bindWechat, getBindType, unbindSocialAccount } from './service'

/** Binds or unbinds a social account for signing in. The backend only supports WeChat. */
export default function BindAccountManage() {
  const { formatMessage } = useIntl()
  const bound = useRecord({ getData: getBindType })
  // Counts as available until the phone has reported its channels.
  const hasWechat = useRecord({ getData: isWechatAvailable, isPublic: true })
  const isBound = !!bound.data?.includes(wechat)
  const name = formatMessage({ id: 'user.bindAccountManage.wechat', defaultMessage: '微信' })

  const bind = useAction(async () => {
    // Cancelling in WeChat needs no message.
    const credentials = await LoginHandler?.login({ channel: 'CHANNEL_WECHAT' }).catch(() => undefined)
    if (!credentials) return
    await bindWechat(credentials)
    await bound.refresh()
  })
  const unbind = useAction(async () => {
    const question = formatMessage({ id: 'user.bindAccountManage.unbind', defaultMessage: '解除绑定?' })
    if (!(await confirm(name, question, { activeOk: true }))) return
    await unbindSocialAccount(wechat)
    await bound.refresh()
  })
  return (
    <PageWrapper title={formatMessage({ id: 'user.userSetting.bindAccount', defaultMessage: '账号绑定' })}>
      <ScrollView contentContainerStyle={styles.content}>
        {bound.failed && <Failed onRetry={bound.refresh} />}
        {hasWechat.data !== false && !bound.failed && (
          <View style={styles.row}>
            <Icon type="wechat" size={24} />
            <Text style={styles.name}>{name}</Text>
            <Button
              rank="line"
              disabled={!bound.data}
              loading={bind.busy || unbind.busy}
              onPress={() => (isBound ? unbind : bind).run()}
            >
              {isBound
                ? formatMessage({ id: 'user.bindAccountManage.haveBind', defaultMessage: '已绑定' })
                : formatMessage({ id: 'user.bindAccountManage.addBind', defaultMessage: '+绑定' })}
            </Button>
          </View>
        )}
        <Text style={texts.note}>
          {formatMessage({
            id: 'user.bindAccountManage.bindInformation',
            defaultMessage: '账号关联之后，用户可以用微信账号快速登录“网上商城”',
          })}
        </Text>
      </ScrollView>
    </PageWrapper>
  )
}

/** The backend's code for WeChat. */
const wechat = 'wechat'

async function isWechatAvailable() {
  const channels = (await LoginHandler?.getChannelInfo()) ?? []
  return channels.some(info => info.channel === 'CHANNEL_WECHAT' && canSignIn(info))
}

const styles = createStyle({
  content: { gap: 12, padding: 12, paddingTop: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingHorizontal: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  name: { ...texts.body, flex: 1, marginLeft: 12 },
})
