import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { getAppVersionName } from '@/core/appInfo'
import { checkUpdate, startUpdate } from '@/core/appUpdate'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { Overlay } from '@/kit/layers/Overlay'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { isAndroid } from '@/platform/flags'
import { storage } from '@/platform/storage'

/** Offers or enforces an update. */
export default function UpdateNotice() {
  const { appUpdate: notice = {} } = useCommonData()
  const { formatMessage } = useIntl()
  const [isVisible, setVisible] = useState(false)
  const { needsUpdate, mustUpdate, canDismiss } = checkUpdate(notice, getAppVersionName())
  const title = formatMessage({ id: 'common.appUpdate.entrance', defaultMessage: '版本更新' })

  useEffect(() => {
    if (mustUpdate) setVisible(true)
    else if (notice.id && needsUpdate) {
      readDismissedVersion().then(version => {
        if (version !== notice.updatedVersion) setVisible(true)
      })
    }
  }, [notice, needsUpdate, mustUpdate])

  const dismiss = async () => {
    await storage.set(DISMISSED_KEY, notice.updatedVersion ?? '').catch(() => {})
    setVisible(false)
  }
  return (
    <Overlay
      visible={isVisible}
      portal={false}
      label={title}
      allowGoBack={canDismiss}
      onPress={canDismiss ? dismiss : undefined}
      style={styles.center}
    >
      <View style={styles.panel}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <ScrollView style={styles.scroll}>
          <Text style={styles.content}>{notice.describe}</Text>
        </ScrollView>
        <View style={styles.buttons}>
          {canDismiss && (
            <Pressable style={styles.button} onPress={dismiss}>
              <Text style={styles.later}>以后再说</Text>
            </Pressable>
          )}
          <Pressable style={[styles.button, styles.update]} onPress={() => startUpdate(notice)}>
            <Text style={styles.updateText}>立即更新</Text>
          </Pressable>
        </View>
      </View>
    </Overlay>
  )
}

const DISMISSED_KEY = 'appUpdateCancelVersion'
const readDismissedVersion = () => storage.get(DISMISSED_KEY).catch(() => null)

const styles = createStyle({
  center: { justifyContent: 'center' },
  panel: { height: 300, marginHorizontal: 30, borderRadius: 8, overflow: 'hidden', backgroundColor: '$white' },
  title: { marginTop: 20, fontSize: 20, lineHeight: 28, textAlign: 'center', color: '#363433' },
  scroll: { flex: 1, marginVertical: 12, paddingHorizontal: 20 },
  content: { fontSize: 14, lineHeight: isAndroid ? 21 : 20, letterSpacing: 0.5, color: '#74787A' },
  buttons: { flexDirection: 'row', height: 50, borderTopWidth: 1, borderTopColor: '#efefef' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  later: { fontSize: 16, color: '$colorTextNote' },
  update: { backgroundColor: '#C62F2E' },
  updateText: { fontSize: 16, color: '$white' },
})
