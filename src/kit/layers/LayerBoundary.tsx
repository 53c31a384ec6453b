import { Component, type ReactNode, Suspense } from 'react'
import { StyleSheet } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { Text } from '@/kit/Text'

type Props = { onClose?: () => void; children?: ReactNode }

/** Content that fails while it is drawn, or comes late, leaves the page below as it is. */
export class LayerBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: Error) {
    console.error(error)
  }

  override render() {
    if (!this.state.failed) return <Suspense>{this.props.children}</Suspense>
    return (
      <Pressable style={styles.notice} onPress={this.props.onClose}>
        <Text>内容出错了，点击关闭</Text>
      </Pressable>
    )
  }
}

const styles = StyleSheet.create({
  notice: { margin: 'auto', padding: 24, borderRadius: 8, backgroundColor: '#fff' },
})
