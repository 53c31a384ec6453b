import { useState } from 'react'
import { ScrollView } from 'react-native'
import { getAppVersionName } from '@/core/appInfo'
import { refresh } from '@/core/commonData'
import { messagesUnder, useIntl, useTranslate } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Radio } from '@/kit/Radio/Radio'
import { createStyle, themes } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { appCache } from '@/platform/appCache'
import { storage } from '@/platform/storage'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { confirm } from '@/shared/dialogs/dialogs'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { chooseLanguage, getLanguage, languages } from './language'
import { Settings } from './Settings'

/** Settings of the app on this device, not of the account. */
export default function AppSetting() {
  const { formatMessage } = useIntl()
  const translate = useTranslate()
  const [cacheSize, setCacheSize] = useState(() => appCache?.size() ?? 0)
  const [isChoosing, setChoosing] = useState(false)
  const language = useRecord({ getData: getLanguage, isPublic: true })
  const chosen = languages.find(({ value }) => value === language.data) ?? languages[0]

  const choose = useAction(async (value: string) => {
    await chooseLanguage(value)
    await language.refresh()
  })
  const checkForUpdate = useAction(async () => {
    const notice = await fetchUpdate()
    if (!notice) Toast.fail('检查新版本失败，请稍后重试')
    else if (!Object.keys(notice).length)
      Toast.info(formatMessage({ id: 'user.appSetting.newestVersion', defaultMessage: '当前已经是最新版本' }))
  })
  const clearCache = async () => {
    if (!appCache || !cacheSize) return
    const title = formatMessage({ id: 'user.appSetting.hint', defaultMessage: '提示' })
    const question = formatMessage({ id: 'user.appSetting.sureToClearLocalStorage', defaultMessage: '确定清除本地缓存？' })
    if (!(await confirm(title, question, { activeOk: true }))) return
    appCache.clear()
    Toast.info(formatMessage({ id: 'user.appSetting.clearLocalStorageSuccessfully', defaultMessage: '清除缓存成功' }))
    setCacheSize(0)
  }
  return (
    <PageWrapper title={formatMessage({ id: 'user.appSetting.setting', defaultMessage: '设置' })}>
      <ScrollView contentContainerStyle={styles.content}>
        <Settings
          rows={[
            {
              label: text('versionUpdate', '版本更新'),
              extra: formatMessage({ id: 'user.appSetting.checkNewVersion', defaultMessage: '检查新版本' }),
              press: checkForUpdate.run,
            },
            {
              label: text('about', '关于'),
              extra: getAppVersionName() && `v${getAppVersionName()}`,
              press: () => NavigationService.navigate('About'),
            },
            {
              label: { id: 'user.setting.changeLanguage', defaultMessage: '切换语言' },
              extra: language.data !== undefined && chosen ? translate(chosen.label) : '',
              press: () => setChoosing(true),
            },
            {
              label: { id: 'user.setting.cacheClean', defaultMessage: '清除缓存' },
              extra: `${(cacheSize / 1024 / 1024).toFixed(1)}M`,
              press: clearCache,
            },
          ]}
        />
      </ScrollView>
      <CommonModal
        visible={isChoosing}
        popup={false}
        closable={false}
        useScrollView={false}
        title={formatMessage({ id: 'user.userSetting.chooseLanguage', defaultMessage: '选择语言' })}
        style={styles.languages}
        footerProps={{ onPress: () => setChoosing(false) }}
        onClose={() => setChoosing(false)}
      >
        {languages.map(({ value, label }) => (
          <Radio
            // The radio button selects itself when pressed. Remounting it resets a choice that the backend has rejected.
            key={`${value}/${choose.busy}`}
            checked={value === chosen?.value}
            position="left"
            checkedIconColor={themes.$primaryColor}
            style={styles.language}
            onChange={() => choose.run(value)}
          >
            {translate(label)}
          </Radio>
        ))}
      </CommonModal>
    </PageWrapper>
  )
}

/** Checks for an update, and offers it again if the user has dismissed it. Returns undefined if the backend does not respond. */
async function fetchUpdate() {
  const dismissed = await storage.get(DISMISSED).catch(() => null)
  await storage.remove(DISMISSED).catch(() => {})
  const [answer] = await refresh('appUpdate')
  // Gives the update dialog time to read the storage before the dismissal is restored.
  await new Promise(resolve => setTimeout(resolve, 100))
  if (dismissed && !(await storage.get(DISMISSED).catch(() => null))) await storage.set(DISMISSED, dismissed).catch(() => {})
  return answer?.appUpdate
}

const DISMISSED = 'appUpdateCancelVersion'
const text = messagesUnder('user.appSetting')

const styles = createStyle({
  content: { padding: 12, paddingTop: 8 },
  languages: { width: 270, height: 220 },
  language: { height: 40 },
})
