import { ScrollView } from 'react-native'
import { getAppVersionName } from '@/core/appInfo'
import { useCommonData } from '@/core/commonData'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { clearSession } from '@/core/session'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { LoginHandler } from '@/platform/socialLogin'
import { confirm } from '@/shared/dialogs/dialogs'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useAction } from '@/shared/reading/useAction'
import { isDtbOrBcsx } from '@/vocabulary/roles'
import { Settings } from './Settings'
import { logout } from './service'

export default function UserSetting() {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { navigate } = NavigationService

  const signOut = useAction(async () => {
    const title = formatMessage({ id: 'user.appSetting.hint', defaultMessage: '提示' })
    const question = formatMessage({ id: 'user.userSetting.ifSureToLogout', defaultMessage: '确定退出登录?' })
    if (!(await confirm(title, question, { activeOk: true }))) return
    await logout()
    clearSession()
  })
  return (
    <SignedInPage title={formatMessage({ id: 'user.userSetting.accountSetting', defaultMessage: '账户设置' })}>
      {() => (
        <ScrollView contentContainerStyle={styles.content}>
          <Settings
            rows={[
              { label: text('userInfo', '个人资料'), press: () => navigate('UserInfo') },
              { label: text('modifyPassword', '修改密码'), press: () => navigate('UpdatePassword') },
              { label: text('modifyPhone', '修改手机'), press: () => navigate('UpdatePhone') },
              { label: text('bindAccount', '账号绑定'), when: !!LoginHandler, press: () => navigate('BindAccountManage') },
              { label: text('cancelAccount', '注销账号'), press: () => navigate('DestroyAccount') },
              { label: text('addressManage', '地址管理'), press: () => navigate('AddressManage') },
            ]}
          />
          <Settings
            rows={[
              { label: text('invoiceManage', '发票管理'), press: () => navigate('InvoiceList') },
              { label: text('carManager', '自提车辆管理'), when: isDtbOrBcsx(role), press: () => navigate('CarList') },
            ]}
          />
          <Settings
            rows={[
              {
                label: { id: 'user.appSetting.about', defaultMessage: '关于' },
                extra: getAppVersionName() && `v${getAppVersionName()}`,
                press: () => navigate('About'),
              },
            ]}
          />
          <Button style={styles.leave} textStyle={styles.leaveText} loading={signOut.busy} onPress={() => signOut.run()}>
            {formatMessage({ id: 'user.userSetting.signOut', defaultMessage: '退出登录' })}
          </Button>
        </ScrollView>
      )}
    </SignedInPage>
  )
}

const text = messagesUnder('user.userSetting')

const styles = createStyle({
  content: { gap: 12, padding: 12, paddingTop: 8 },
  leave: { height: 44, marginTop: 12, borderWidth: 0, borderRadius: 22 },
  leaveText: { fontSize: 16, color: '$colorText' },
})
