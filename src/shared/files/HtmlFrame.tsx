import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useEnv } from '@/core/environment'
import { isIOS } from '@/platform/flags'
import { NativeWebView } from '@/platform/NativeWebView'

export type HtmlFrameProps = {
  /** A complete HTML page. */
  html: string
  onHeight: (height: number) => void
  onLink: (url: string) => void
  style?: StyleProp<ViewStyle>
}

/** Renders untrusted HTML in a web view. The policy blocks its scripts; the injected one only measures the height. */
export function HtmlFrame({ html, onHeight, onLink, style }: HtmlFrameProps) {
  const base = `${useEnv().url}/`
  return (
    <View style={style}>
      <NativeWebView
        // The page has no address of its own, so relative links need a base.
        source={{ html: `<!DOCTYPE html><base href="${base}">${policy}${withoutMetaRefresh(html)}` }}
        injectedJavaScriptBeforeContentLoaded={measure}
        injectedJavaScript={measure}
        scrollEnabled={false}
        domStorageEnabled={false}
        // Isolates its storage on iOS. Android has only one cookie store, and `incognito` would clear it and sign the user
        // out, so there only third-party cookies are blocked.
        incognito={isIOS}
        thirdPartyCookiesEnabled={false}
        onMessage={({ nativeEvent }) => {
          const height = Number(nativeEvent.data)
          if (height > 0) onHeight(Math.ceil(height))
        }}
        onShouldStartLoadWithRequest={({ url }) => {
          if (url.startsWith('about:') || url.startsWith('data:')) return true
          // Links within the page need no scrolling, because all of it is visible.
          if (!url.startsWith(`${base}#`)) onLink(url)
          return false
        }}
      />
    </View>
  )
}

/** Removes meta refreshes, which a policy cannot block. They would be handled like pressed links. */
const withoutMetaRefresh = (html: string) => html.replace(/http-equiv/gi, 'data-order')

/** Release builds do not load plain HTTP. */
const upgrade = __DEV__ ? '' : '; upgrade-insecure-requests'
const policy = `<meta http-equiv="Content-Security-Policy" content="script-src 'none'; object-src 'none'; frame-src 'none'${upgrade}">`

// Reports the height when the width changes, a picture has loaded, or a `details` element is toggled. Reporting every resize
// could make the page grow forever. The script is injected twice, because phones may run it too early or too late.
const measure = `(() => {
  if (window.isMeasured) return
  window.isMeasured = true
  const tell = () => document.body && window.ReactNativeWebView.postMessage(String(document.body.getBoundingClientRect().height))
  let width = innerWidth
  addEventListener('DOMContentLoaded', tell)
  addEventListener('load', tell, true)
  addEventListener('toggle', tell, true)
  addEventListener('resize', () => {
    if (width !== innerWidth) tell()
    width = innerWidth
  })
  tell()
})(); true`
