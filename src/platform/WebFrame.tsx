import { lazy, type ReactElement, type Ref, Suspense, useImperativeHandle, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { WebView as WebViewHandle } from 'react-native-webview'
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

const WebView = lazy(async () => ({ default: (await import('react-native-webview')).WebView }))

/** Embeds a page of another website. */
export function WebFrame({ ref, uri = '', onNavigationStateChange, renderFailure, style }: WebFrameProps) {
  const view = useRef<WebViewHandle>(null)
  // The system may end a web view in the background, which leaves it blank. A new one has to replace it.
  const [round, setRound] = useState(0)
  const restart = () => setRound(round + 1)
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }))

  if (!isWebPage(uri)) return null
  return (
    <Suspense>
      <WebView
        key={round}
        ref={view}
        onContentProcessDidTerminate={restart}
        onRenderProcessGone={restart}
        source={{ uri: toNativeUrl(uri) }}
        style={[styles.frame, style]}
        // Schemes outside this list would open another app. The check below blocks them instead.
        originWhitelist={['*']}
        // Frames that the page generates itself have no http(s) URL.
        onShouldStartLoadWithRequest={({ url, isTopFrame }) => isWebPage(url) || (!isTopFrame && isWritten(url))}
        onNavigationStateChange={onNavigationStateChange}
        renderError={() => <View style={styles.failure}>{renderFailure?.(() => view.current?.reload())}</View>}
      />
    </Suspense>
  )
}

const isWebPage = (url: string) => /^https?:\/\//i.test(url)

const isWritten = (url: string) => /^(about|blob|data):/i.test(url)

const styles = StyleSheet.create({
  frame: { flex: 1 },
  failure: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
})
