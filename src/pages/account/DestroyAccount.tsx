import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { refresh, type User } from '@/core/commonData'
import { useEnv } from '@/core/environment'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { clearSession } from '@/core/session'
import { Button } from '@/kit/Button'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { successModal } from '@/shared/dialogs/dialogs'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useCommit } from '@/shared/reading/useCommit'
import { mobileWithSecret } from '@/vocabulary/phoneNumbers'
import { Agreement, ArticleLink } from './Agreement'
import { captchaEntry, codeEntry } from './entries'
import { destroyAccount, getOwnAccount, sendSmsForDeletion } from './service'

type Typed = { mobile: string; captcha: string; smsCode: string }

/** Deletes the account: shows what will be lost, then verifies the owner. */
export default function DestroyAccount() {
  const { formatMessage } = useIntl()
  const [hasRead, setRead] = useState(false)

  const commitDeletion = useCommit({
    name: '注销账号',
    send: destroyAccount,
    find: async () => ((await getOwnAccount()) ? undefined : {}),
    resultPage: '我的',
  })
  const deleteAccount = async ({ mobile, captcha, smsCode }: Typed) => {
    await commitDeletion({ mobile, captcha, smsCode })
    await refresh('user', {})
    successModal(
      formatMessage({ id: 'user.destroyAccount.logoutSuccessful', defaultMessage: '注销成功' }),
      formatMessage({ id: 'user.destroyAccount.pleaseRegisterAgain', defaultMessage: '感谢您的使用！若有需要请重新注册。' }),
      clearSession,
      { activeOk: true },
    )
  }
  return (
    <SignedInPage
      title={formatMessage({ id: 'user.destroyAccount.logoutAccount', defaultMessage: '注销账号' })}
      onLeftClick={() => NavigationService.returnTo('UserSetting')}
    >
      {user =>
        hasRead ? (
          <RecordForm<Typed>
            entries={entries}
            initialValues={{ mobile: user.mobile }}
            errors="beside"
            submitText={text('completeLogout', '完成注销')}
            onSubmit={deleteAccount}
          />
        ) : (
          <Warning user={user} onRead={() => setRead(true)} />
        )
      }
    </SignedInPage>
  )
}

function Warning({ user, onRead }: { user: User; onRead: () => void }) {
  const { formatMessage } = useIntl()
  const { destroyAccountId } = useEnv()
  const { confirm } = useParams('DestroyAccount')
  const [ticked, setTicked] = useState<{ from?: unknown; isTicked: boolean }>()
  // The URL parameter sets the checkbox again whenever it changes.
  const isTicked = ticked?.from === confirm && ticked ? ticked.isTicked : !!Number(confirm)
  const losses = [
    formatMessage({ id: 'user.destroyAccount.unableToUseService', defaultMessage: '1.无法使用网上商城系列产品和服务' }),
    formatMessage({ id: 'user.destroyAccount.lostIDInformation', defaultMessage: '2.身份、账号信息、会员及权益信息' }),
    formatMessage({ id: 'user.destroyAccount.lostTradeInformation', defaultMessage: '3.交易记录及发票信息' }),
    formatMessage({ id: 'user.destroyAccount.lostShopCard', defaultMessage: '4.购物卡、优惠群、虚拟资产等' }),
  ]
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.heading}>
        <Icon type="warning" size={20} color={themes.$tagRedColor} />
        <Text style={styles.title}>
          {formatMessage(
            { id: 'user.destroyAccount.bindAccountLogout', defaultMessage: '将{mobile}所绑定的账号注销' },
            { mobile: mobileWithSecret(user.mobile) },
          )}
        </Text>
      </View>
      <View style={styles.losses}>
        <Text style={styles.warning}>
          {formatMessage({ id: 'user.destroyAccount.logoutWarning', defaultMessage: '注意，注销后以下信息将被清空并无法找回' })}
        </Text>
        {losses.map(loss => (
          <Text key={loss} style={styles.loss}>
            {loss}
          </Text>
        ))}
      </View>
      <Agreement
        checked={isTicked}
        onChange={isTicked => setTicked({ from: confirm, isTicked })}
        text={formatMessage({
          id: 'user.destroyAccount.applyLogoutAndAgreement',
          defaultMessage: '申请注销您自愿放弃账号内所有虚拟资产并同意',
        })}
      >
        <ArticleLink
          title={formatMessage({ id: '《user.destroyAccount.cancellationAgreement》', defaultMessage: '《注销须知》' })}
          open={() =>
            NavigationService.navigate('Content', {
              id: destroyAccountId,
              type: 'text',
              title: formatMessage({ id: 'user.destroyAccount.cancellationAgreement', defaultMessage: '注销须知' }),
            })
          }
        />
      </Agreement>
      <Button type="primary" rank="page" disabled={!isTicked} style={styles.next} onPress={onRead}>
        {formatMessage({ id: 'user.destroyAccount.nextStep', defaultMessage: '下一步' })}
      </Button>
    </ScrollView>
  )
}

const text = messagesUnder('user.destroyAccount')

const entries: Entry<Typed>[] = [
  { name: 'mobile', kind: 'phone', input: { disabled: true }, hint: text('phoneNumber', '手机号') },
  captchaEntry('destroyAccount', messagesUnder('user.common')('imageVerificationCode', '图形验证码')),
  codeEntry('destroyAccount', 'smsCode', ({ mobile, captcha, token }) => sendSmsForDeletion({ mobile, captcha, token })),
]

const styles = createStyle({
  content: { padding: 12, paddingTop: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: 12 },
  title: { ...texts.title, flex: 1 },
  losses: { gap: 8, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  warning: { ...texts.strong, color: '$primaryColor' },
  loss: texts.body,
  next: { marginTop: 36 },
})
