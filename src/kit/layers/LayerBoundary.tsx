import { type ReactNode, Suspense } from 'react'
import { StyleSheet } from 'react-native'
import { ErrorBoundary } from '@/kit/ErrorBoundary'
import { Pressable } from '@/kit/Pressable'
import { Text } from '@/kit/Text'

/** Keeps the page below intact while the content of an overlay loads, and when it fails to render. */
export const LayerBoundary = ({ onClose, children }: { onClose?: () => void; children?: ReactNode }) => (
  <ErrorBoundary
    fallback={() => (
      <Pressable style={styles.notice} onPress={onClose}>
        <Text>内容加载失败，点击关闭</Text>
      </Pressable>
    )}
  >
    <Suspense>{children}</Suspense>
  </ErrorBoundary>
)

const styles = StyleSheet.create({
  notice: { margin: 'auto', padding: 24, borderRadius: 8, backgroundColor: '#fff' },
})
