import { useEffect } from 'react'
import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { hideSplash } from '@/platform/splash'

type Props = {
  /** Whether the page could not be loaded because there is no connection. */
  isOffline?: boolean
  onRetry: () => void
}

export function FailureNotice({ isOffline, onRetry }: Props) {
  // The app may fail before its first screen.
  useEffect(hideSplash, [])
  return (
    <View style={styles.notice} accessibilityRole="alert">
      <Text style={styles.title}>{isOffline ? '网络连接不可用' : '页面出错了'}</Text>
      <Text style={styles.hint}>{isOffline ? '网络恢复后将自动打开' : '请稍后重试，购物车和订单不受影响'}</Text>
      <Pressable style={styles.button} onPress={onRetry}>
        <Text style={styles.buttonText}>重新加载</Text>
      </Pressable>
      {/* A page may fail repeatedly, so the user has to be able to leave it. */}
      {!!NavigationService.getCurrentNav() && (
        <Pressable style={styles.back} onPress={NavigationService.goBack}>
          <Text style={styles.hint}>返回</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = createStyle({
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: '$colorBackground' },
  title: { fontSize: '$fontSize_18', color: '$colorText', marginBottom: 8 },
  hint: { fontSize: '$fontSize_14', color: '$colorTextNote', textAlign: 'center' },
  button: { marginTop: 24, paddingVertical: 10, paddingHorizontal: 32, borderRadius: 20, backgroundColor: '$primaryColor' },
  back: { marginTop: 4, paddingVertical: 12, paddingHorizontal: 32 },
  buttonText: { fontSize: '$fontSize_14', color: '$white' },
})
