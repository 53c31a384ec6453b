import { useState } from 'react'
import { ScrollView } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Tabs } from '@/kit/Tabs/Tabs'
import { LoginHandler } from '@/platform/socialLogin'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Icon } from '@/shared/pictures/Icon'
import { AppIcon } from '../AppIcon'
import { AccountLogin } from './AccountLogin'
import { QuickLogin } from './QuickLogin'
import { SocialLogin } from './SocialLogin'

export default function Login() {
  const { formatMessage } = useIntl()
  const [tab, setTab] = useState(0)
  // Shared by all sign-in methods, so that the user ticks it only once.
  const [check, setCheck] = useState(false)
  const Form = tab === 1 ? AccountLogin : QuickLogin

  return (
    <PageWrapper
      trackTitle={formatMessage({ id: 'user.common.login', defaultMessage: '登录' })}
      headerStyle={styles.page}
      style={styles.page}
      leftContent={
        <Pressable label="关闭" style={styles.close} onPress={() => NavigationService.goBack()}>
          <Icon type="cross" size={25} color={themes.$colorIconBase} />
        </Pressable>
      }
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <AppIcon size={60} style={styles.sign} />
        <Tabs
          tabs={[
            { title: formatMessage({ id: 'user.login.phoneLogin', defaultMessage: '手机号登录' }) },
            { title: formatMessage({ id: 'user.login.accountLogin', defaultMessage: '账号登录' }) },
          ]}
          onChange={setTab}
          showActiveLine={false}
          tabsBarWrapStyle={styles.tabs}
          tabsBarStyle={styles.tabsRow}
          tabStyle={styles.tabBox}
          tabTextStyle={styles.tab}
          tabActiveTextStyle={styles.activeTab}
        />
        <Form check={check} setCheck={setCheck} />
        {tab === 0 && LoginHandler && <SocialLogin kit={LoginHandler} check={check} />}
      </ScrollView>
    </PageWrapper>
  )
}

const styles = createStyle({
  page: { backgroundColor: '$white' },
  close: { width: 44, height: 44, marginLeft: -12, alignItems: 'center', justifyContent: 'center' },
  content: { flexGrow: 1, paddingHorizontal: 12, paddingTop: 20, paddingBottom: 24 },
  sign: { marginLeft: 12, marginBottom: 28 },
  tabs: { marginBottom: 16, backgroundColor: 'transparent' },
  tabsRow: { justifyContent: 'flex-start', gap: 24, paddingHorizontal: 12 },
  tabBox: { flexGrow: 0 },
  tab: { fontSize: '$fontSize_16', color: '$colorIconBase' },
  activeTab: { fontSize: '$fontSize_20', fontWeight: '600', color: '$colorTextBase' },
})
