import { type ReactNode, useRef, useState } from 'react'
import { useEnv } from '@/core/environment'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { loginOk } from '@/core/session'
import { Button } from '@/kit/Button'
import type { FormValues } from '@/kit/Form/FieldForm'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { EntryForm, type EntryFormHandle } from '@/shared/forms/EntryForm'
import type { Entry } from '@/shared/forms/entries'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { useAction } from '@/shared/reading/useAction'
import { Agreement as AgreementRow, ArticleLink, Term } from '../Agreement'

/** Consent to the mall's terms, which signing in requires. */
export type Agreement = { check: boolean; setCheck: (check: boolean) => void }

type Props<Values extends object> = Agreement & {
  entries: readonly Entry<Values>[]
  /** Receives the validated values. Resolves to true when the user is signed in. */
  onSignIn: (values: Values, form?: EntryFormHandle | null) => Promise<boolean>
  /** Shown between the fields and the terms. */
  children?: ReactNode
}

/** Form shared by all sign-in methods: fields, terms and links. */
export function SignInForm<Values extends object>(props: Props<Values>): ReactNode
export function SignInForm({ entries, onSignIn, check, setCheck, children }: Props<FormValues>) {
  const { formatMessage } = useIntl()
  const { privacyId, registrationId } = useEnv()
  const form = useRef<EntryFormHandle>(null)
  const [entered, setEntered] = useState<FormValues>({})
  const isComplete = check && entries.every(entry => !('name' in entry) || entered[entry.name])

  const submit = useAction(async () => {
    if (!check) return void Toast.info('请先阅读并同意隐私政策和用户协议')
    const values = await form.current?.check()
    if (values && (await onSignIn(values, form.current))) await loginOk()
  })
  const renderArticle = (id: number | undefined, title: string) => (
    <ArticleLink title={title} open={() => NavigationService.navigate('Content', { id, type: 'text' })} />
  )

  return (
    <>
      <EntryForm
        ref={form}
        entries={entries}
        onChange={change => setEntered(all => ({ ...all, ...change }))}
        onEnter={() => void submit.run()}
      />
      {children}
      <AgreementRow
        checked={check}
        onChange={setCheck}
        text={formatMessage({ id: 'user.login.haveAgreement', defaultMessage: '我已阅读并同意' })}
      >
        {renderArticle(privacyId, formatMessage({ id: 'common.privacy.privacyArticle', defaultMessage: '《隐私政策》' }))}
        <Term>{formatMessage({ id: 'common.privacy.and', defaultMessage: '和' })}</Term>
        {renderArticle(
          registrationId,
          formatMessage({ id: 'common.privacy.UserAgreementArticle', defaultMessage: '《用户协议》' }),
        )}
      </AgreementRow>
      {/* Looks disabled while something is missing, but a press explains what. */}
      <Button
        type="primary"
        style={[styles.button, styles.first, !isComplete && styles.waiting]}
        textStyle={styles.buttonText}
        onPress={() => submit.run()}
      >
        {formatMessage({ id: 'user.common.login', defaultMessage: '登录' })}
      </Button>
      <Button style={styles.button} textStyle={styles.buttonText} onPress={() => NavigationService.navigate('SignIn')}>
        {formatMessage({ id: 'user.common.signNow', defaultMessage: '立即注册' })}
      </Button>
      <PageSpinner visible={submit.busy} />
    </>
  )
}

const styles = createStyle({
  first: { marginTop: 24 },
  button: { height: 40, marginHorizontal: 12, marginBottom: 12, borderRadius: 20 },
  waiting: { backgroundColor: '$button_primary_disabled_fill', borderColor: '$button_primary_disabled_fill' },
  buttonText: { fontSize: 16 },
})
