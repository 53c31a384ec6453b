import { useEffect } from 'react'
import { Linking, View } from 'react-native'
import logo from '@/../assets/icon.png'
import { Button } from '@/kit/Button'
import { CommonImage } from '@/kit/CommonImage'
import { Overlay } from '@/kit/layers/Overlay'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { isWeb } from '@/platform/flags'
import { PageFrame } from '@/shared/page/PageFrame'

/** Redirects browsers to the app store. */
export default function AppDownload() {
  useEffect(() => {
    const opened = Date.now()
    // Does not download the app if the store has opened, which hides the page, or if the phone was asleep in between.
    const timer = setTimeout(() => {
      if (!isWeb || document.hidden) return
      timers.push(setTimeout(() => Date.now() - opened < 2000 && download(), 500))
    }, 500)
    const timers = [timer]
    return () => timers.forEach(clearTimeout)
  }, [])
  return (
    <PageFrame trackTitle="下载应用">
      <View style={styles.page}>
        <View style={styles.frame}>
          <CommonImage source={logo} style={styles.logo} />
        </View>
        <Button type="secondary" style={styles.button} onPress={download}>
          立即下载
        </Button>
      </View>
      <Overlay visible={/MicroMessenger/i.test(userAgent)} opacity={0.5} label="提示">
        <View style={styles.hint}>
          <Text style={styles.hintText}>请使用默认浏览器打开</Text>
        </View>
      </Overlay>
    </PageFrame>
  )
}

const userAgent = globalThis.navigator?.userAgent ?? ''
const isAppleDevice = /\(i[^;]+;( U;)? CPU.+Mac OS X/.test(userAgent)

function download() {
  const store = isAppleDevice ? process.env.EXPO_PUBLIC_APPLE_STORE_URL : process.env.EXPO_PUBLIC_ANDROID_STORE_URL
  if (store) Linking.openURL(store).catch(() => {})
  else Toast.info('应用暂未上架，请先使用网页版')
}

const styles = createStyle({
  page: { flex: 1, alignItems: 'center', backgroundColor: '$white' },
  frame: { width: '40%', aspectRatio: 1, marginVertical: '25%', borderRadius: 999, overflow: 'hidden' },
  logo: { width: '100%', height: '100%' },
  button: { width: '30%' },
  hint: { padding: 16, backgroundColor: '$white' },
  hintText: { fontSize: 14, lineHeight: 20, color: '$colorText' },
})
