import { useIsFocused } from '@react-navigation/native'
import { type ReactNode, useState } from 'react'
import { ScrollView, View } from 'react-native'
import startUp from '@/../assets/launch/start-up.png'
import { forceShowGuide } from '@/app/launch/startFlags'
import { useEnv } from '@/core/environment'
import { type MessageDescriptor, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Overlay } from '@/kit/layers/Overlay'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { exitApp } from '@/platform/exitApp'
import { isNative } from '@/platform/flags'
import { CommonImageBackground } from '@/shared/pictures/CommonImageBackground'
import { useAction } from '@/shared/reading/useAction'
import { isConsentDue, storeConsent } from './consent'
import { openQueuedLink } from './startLink'
import { startServices } from './startServices'

/** Asks for consent to the agreement and the privacy policy. Nothing that requires consent has run before. */
export default function Privacy() {
  const { formatMessage } = useIntl()
  const { registrationId, privacyId } = useEnv()
  const [isRefusing, setRefusing] = useState(false)
  const agree = useAction(agreeAndEnter)

  const title = formatMessage(isRefusing ? texts.refusalTitle : texts.noticeTitle)
  const text = (name: keyof typeof texts) => formatMessage(texts[name])
  const article = (name: keyof typeof texts, id?: number) => (
    <Text
      accessibilityRole="link"
      style={styles.link}
      // With a title, the page shows only the text, without links into the mall.
      onPress={() => NavigationService.navigate('Content', { id, type: 'text', title: text(name).replace(/[《》]/g, '') })}
    >
      {text(name)}
    </Text>
  )
  return (
    <CommonImageBackground source={startUp} style={styles.page}>
      <Overlay
        visible={useIsFocused()}
        portal={false}
        opacity={0.5}
        label={title}
        // In the notice itself, the back button leaves the app.
        onDismiss={isRefusing ? () => setRefusing(false) : undefined}
        style={styles.center}
      >
        <View style={styles.box}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <ScrollView style={styles.scroll}>
            {isRefusing ? (
              <Text style={styles.text}>{text('refusal')}</Text>
            ) : (
              <Text style={styles.text}>
                {text('dearUser')}
                {'\n'}
                {text('readCarefully')}
                {'\n'}
                {text('readCompletely')}
                {article('agreement', registrationId)}
                {text('and')}
                {article('policy', privacyId)}
                {text('knowInfo')}
                {'\n'}
                {text('ifAgree')}
                {'\n'}
                {text('ifNot')}
              </Text>
            )}
          </ScrollView>
          <View style={styles.buttons}>
            {isRefusing ? (
              <>
                {exitApp && <Choice onPress={exitApp}>{text('quit')}</Choice>}
                <Choice isMain onPress={() => setRefusing(false)}>
                  {text('lookAgreement')}
                </Choice>
              </>
            ) : (
              <>
                <Choice onPress={() => setRefusing(true)}>{text('notInUse')}</Choice>
                <Choice isMain onPress={agree.run}>
                  {text('agree')}
                </Choice>
              </>
            )}
          </View>
        </View>
      </Overlay>
    </CommonImageBackground>
  )
}

async function agreeAndEnter() {
  const wasDue = await isConsentDue()
  // After a storage error, the next launch asks again.
  await storeConsent().catch(() => {})
  startServices()
  NavigationService.replace(forceShowGuide ? 'Guide' : 'Main')
  if (wasDue && isNative) await openQueuedLink()
}

function Choice({ isMain, onPress, children }: { isMain?: boolean; onPress: () => void; children: ReactNode }) {
  return (
    <Pressable style={[styles.button, isMain && styles.mainButton]} onPress={() => onPress()}>
      <Text style={[styles.buttonText, isMain && styles.mainButtonText]}>{children}</Text>
    </Pressable>
  )
}

const texts = {
  noticeTitle: { id: 'common.privacy.userAgreementHit', defaultMessage: '用户协议和隐私政策提示' },
  dearUser: {
    id: 'common.privacy.dearUser',
    defaultMessage:
      '尊敬的用户，您好。我们将通过《用户协议》和《隐私政策》帮您了解我们收集、使用、存储个人信息的情况，以及您所有享有的相关权利。',
  },
  readCarefully: {
    id: 'common.privacy.readCarefully',
    defaultMessage:
      '在使用我们的产品和服务之前，请您务必审慎阅读、充分理解《用户协议》和《隐私政策》中各条款内容，特别应当重点阅读加粗斜体文字。',
  },
  readCompletely: { id: 'common.privacy.readCompletely', defaultMessage: '您可以通过阅读完整版' },
  agreement: { id: 'common.privacy.UserAgreementArticle', defaultMessage: '《用户协议》' },
  and: { id: 'common.privacy.and', defaultMessage: '和' },
  policy: { id: 'common.privacy.privacyArticle', defaultMessage: '《隐私政策》' },
  knowInfo: { id: 'common.privacy.knowInfo', defaultMessage: '和了解详细信息。' },
  ifAgree: { id: 'common.privacy.ifAgreeThenPassOk', defaultMessage: '如果您同意，请点击“同意”开始使用我们的产品。' },
  ifNot: { id: 'common.privacy.ifNotWeCantHelp', defaultMessage: '如果您不同意，很遗憾我们将无法为您提供服务。' },
  notInUse: { id: 'common.privacy.notInUse', defaultMessage: '暂不使用' },
  agree: { id: 'common.privacy.agreement', defaultMessage: '同意' },
  refusalTitle: {
    id: 'common.privacy.youNeedToAgreeThenGoOn',
    defaultMessage: '您需要同意本隐私政策和用户协议才能继续使用商城',
  },
  refusal: {
    id: 'common.privacy.youNotAgreeWeCantHelp',
    defaultMessage: '您不同意本隐私政策和用户协议，我们将无法为您提供服务',
  },
  quit: { id: 'common.privacy.quit', defaultMessage: '残忍退出' },
  lookAgreement: { id: 'common.privacy.lookAgreement', defaultMessage: '查看协议' },
} satisfies Record<string, MessageDescriptor>

const styles = createStyle({
  page: { flex: 1 },
  center: { alignItems: 'center', justifyContent: 'center' },
  box: { width: 289, height: 455, maxHeight: '90%', borderRadius: 8, overflow: 'hidden', backgroundColor: '$white' },
  title: {
    paddingTop: 24,
    paddingHorizontal: 20,
    fontSize: '$fontSize_16',
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
    color: '$colorText',
  },
  scroll: { flex: 1, marginVertical: 16, paddingHorizontal: 20 },
  text: { fontSize: '$fontSize_14', lineHeight: 22, color: '$colorText' },
  link: { color: '$primaryColor' },
  buttons: { flexDirection: 'row', height: 45, borderTopWidth: 0.5, borderTopColor: '$colorBorder' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  mainButton: { backgroundColor: '$primaryColor' },
  buttonText: { fontSize: '$fontSize_16', color: '$colorTextNote' },
  mainButtonText: { color: '$white' },
})
