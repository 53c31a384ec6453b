import { Linking, ScrollView, View } from 'react-native'
import { getAppVersionName } from '@/core/appInfo'
import { company, useEnv } from '@/core/environment'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { isNative } from '@/platform/flags'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { AppIcon } from './AppIcon'
import { Settings } from './Settings'

export default function About() {
  const { formatMessage } = useIntl()
  const { registrationId, privacyId } = useEnv()
  const version = getAppVersionName()
  const openArticle = (id?: number) => () => NavigationService.navigate('Content', { id, type: 'text' })
  return (
    <PageWrapper title={formatMessage({ id: 'user.userSetting.aboutUs', defaultMessage: '关于我们' })}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <View style={styles.app}>
            <AppIcon size={150} style={styles.sign} />
            {!!version && (
              <Text style={texts.body}>
                {formatMessage({ id: 'user.userSetting.versionNumber', defaultMessage: '版本号：{version}' }, { version })}
              </Text>
            )}
          </View>
          <Settings
            rows={[
              { label: text('registerAgreement', '注册协议'), press: openArticle(registrationId) },
              { label: text('privacyPolicy', '隐私政策'), press: openArticle(privacyId) },
              {
                label: '客服信箱',
                extra: company.serviceMail,
                isPlain: true,
                press: isNative ? () => Linking.openURL(`mailto:${company.serviceMail}`).catch(() => {}) : undefined,
              },
            ]}
          />
        </View>
        <Text style={styles.rights}>{company.rights}</Text>
      </ScrollView>
    </PageWrapper>
  )
}

const text = messagesUnder('user.userSetting')

const styles = createStyle({
  content: { padding: 12, paddingTop: 8 },
  card: { borderRadius: '$radius_common', backgroundColor: '$white' },
  app: { alignItems: 'center', paddingTop: 24, paddingBottom: 30, borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  sign: { marginBottom: 12 },
  rights: { ...texts.note, marginTop: 24, textAlign: 'center' },
})
