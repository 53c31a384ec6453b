import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { WebView as WebViewHandle } from 'react-native-webview'
import { NativeWebView } from './NativeWebView'
import { toNativeUrl } from './toNativeUrl'

export type WebFrameHandle = { goBack: () => void }
export type WebFrameState = { url: string; title?: string; loading: boolean; canGoBack: boolean }
export type WebFrameProps = {
  ref?: Ref<WebFrameHandle>
  /** An http(s) URL. Other schemes are not loaded, even from links inside the page. */
  uri?: string
  onNavigationStateChange?: (state: WebFrameState) => void
  /** Rendered if the page fails to load. Browsers show their own error page. */
  renderFailure?: (reload: () => void) => ReactElement
  style?: StyleProp<ViewStyle>
}

/** Embeds a page of another website. */
export function WebFrame({ ref, uri = '', onNavigationStateChange, renderFailure, style }: WebFrameProps) {
  const view = useRef<WebViewHandle>(null)
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }))

  if (!isWebPage(uri)) return null
  return (
    <NativeWebView
      ref={view}
      source={{ uri: toNativeUrl(uri) }}
      style={[styles.frame, style]}
      downloadingMessage="正在下载，请在通知栏查看"
      lackPermissionToDownloadMessage="无法下载，请允许访问存储空间"
      // Frames that the page generates itself have no http(s) URL.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => isWebPage(url) || (!isTopFrame && isWritten(url))}
      onNavigationStateChange={onNavigationStateChange}
      renderError={() => <View style={styles.failure}>{renderFailure?.(() => view.current?.reload())}</View>}
    />
  )
}

const isWebPage = (url: string) => /^https?:\/\//i.test(url)

const isWritten = (url: string) => /^(about|blob|data):/i.test(url)

const styles = StyleSheet.create({
  frame: { flex: 1 },
  failure: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
})
