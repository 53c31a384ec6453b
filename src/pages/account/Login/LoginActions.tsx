import type { RefObject } from 'react'
import { View } from 'react-native'
import { useEnv } from '@/core/environment'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Checkbox } from '@/kit/Checkbox'
import type { FormValues } from '@/kit/Form/FieldForm'
import type { FormHandle } from '@/kit/Form/Form'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { useAction } from '@/shared/reading/useAction'

/** Whether the buyer has agreed to the mall's terms: nobody signs in without. */
export type Agreement = { check: boolean; setCheck: (check: boolean) => void }

type Props = Agreement & {
  form: RefObject<FormHandle | null>
  /** Gets what was typed once all of it is right. */
  onLogin: (values: FormValues) => Promise<void>
}

/** What both sign-in forms end with: the terms, and the ways on. */
export function LoginActions({ check, setCheck, form, onLogin }: Props) {
  const { formatMessage } = useIntl()
  const { privacyId, registrationId } = useEnv()
  const signIn = useAction(onLogin)

  const submit = async () => {
    if (!check) return Toast.info('请先阅读并同意隐私政策和用户协议')
    const checked = await form.current?.submitFields()
    if (checked?.values) await signIn.run(checked.values)
  }
  const article = (id: number | undefined, title: string) => (
    <Pressable accessibilityRole="link" onPress={() => NavigationService.navigate('Content', { id, type: 'text' })}>
      <Text style={[styles.term, styles.article]}>{title}</Text>
    </Pressable>
  )

  return (
    <View style={styles.actions}>
      <View style={styles.terms}>
        <Checkbox checked={check} onChange={setCheck} checkedColor={themes.$primaryColor} styles={{ icon: { marginRight: 6 } }}>
          <Text style={styles.term}>{formatMessage({ id: 'user.login.haveAgreement', defaultMessage: '我已阅读并同意' })}</Text>
        </Checkbox>
        {article(privacyId, formatMessage({ id: 'common.privacy.privacyArticle', defaultMessage: '《隐私政策》' }))}
        <Text style={styles.term}>{formatMessage({ id: 'common.privacy.and', defaultMessage: '和' })}</Text>
        {article(registrationId, formatMessage({ id: 'common.privacy.UserAgreementArticle', defaultMessage: '《用户协议》' }))}
      </View>
      <Button type="primary" style={styles.button} textStyle={styles.buttonText} onPress={submit}>
        {formatMessage({ id: 'user.common.login', defaultMessage: '登录' })}
      </Button>
      <Button style={styles.button} textStyle={styles.buttonText} onPress={() => NavigationService.navigate('SignIn')}>
        {formatMessage({ id: 'user.common.signNow', defaultMessage: '立即注册' })}
      </Button>
      <Loading toast visible={signIn.busy} />
    </View>
  )
}

const styles = createStyle({
  actions: { paddingHorizontal: 12, paddingTop: 12 },
  terms: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginBottom: 24 },
  term: { fontSize: 12, lineHeight: 20, color: '$colorTextAssist' },
  article: { color: '$primaryColor' },
  button: { height: 40, marginBottom: 12, borderRadius: 20 },
  buttonText: { fontSize: 16 },
})
