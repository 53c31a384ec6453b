import { lazy, type ReactElement, type Ref, Suspense, useImperativeHandle, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { WebView as WebViewHandle } from 'react-native-webview'
import { secure } from './secure'

export type WebFrameHandle = { goBack: () => void }
export type WebFrameState = { url: string; title?: string; loading: boolean; canGoBack: boolean }
export type WebFrameProps = {
  ref?: Ref<WebFrameHandle>
  /** A web address. Any other scheme leaves the frame blank, from here and from links inside the page. */
  uri?: string
  onNavigationStateChange?: (state: WebFrameState) => void
  /** In place of a page that could not be had. Browsers say it themselves. */
  renderFailure?: (reload: () => void) => ReactElement
  style?: StyleProp<ViewStyle>
}

const WebView = lazy(async () => ({ default: (await import('react-native-webview')).WebView }))

/** Another site's page inside the client. */
export function WebFrame({ ref, uri = '', onNavigationStateChange, renderFailure, style }: WebFrameProps) {
  const view = useRef<WebViewHandle>(null)
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }))

  if (!isWebPage(uri)) return null
  return (
    <Suspense>
      <WebView
        ref={view}
        source={{ uri: secure(uri) }}
        style={[styles.frame, style]}
        // A scheme that is not on this list would be handed to the phone; the check below refuses it instead.
        originWhitelist={['*']}
        // Frames inside the page may be written by it, and have no address then.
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
