import { lazy, Suspense } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { isIOS } from '@/platform/flags'

export type HtmlFrameProps = {
  /** A whole page. */
  html: string
  onHeight: (height: number) => void
  /** A link inside has been pressed. */
  onLink: (url: string) => void
  style?: StyleProp<ViewStyle>
}

const WebView = lazy(async () => ({ default: (await import('react-native-webview')).WebView }))

/** Foreign HTML in a frame of its own. The policy bars its scripts; ours is put in from outside and only measures. */
export function HtmlFrame({ html, onHeight, onLink, style }: HtmlFrameProps) {
  return (
    <View style={style}>
      <Suspense>
        <WebView
          source={{ html: `<!DOCTYPE html>${policy}${withoutOrders(html)}` }}
          originWhitelist={['*']}
          injectedJavaScriptBeforeContentLoaded={measure}
          injectedJavaScript={measure}
          scrollEnabled={false}
          domStorageEnabled={false}
          // A store of its own. Android has only one, which holds the client's session too: asked for a fresh one it would
          // sign the user out. There the foreign HTML is kept from the cookies instead.
          incognito={isIOS}
          thirdPartyCookiesEnabled={false}
          onMessage={({ nativeEvent }) => {
            const height = Number(nativeEvent.data)
            if (height > 0) onHeight(Math.ceil(height))
          }}
          onShouldStartLoadWithRequest={({ url }) => {
            if (!/^https?:/i.test(url)) return url.startsWith('about:') || url.startsWith('data:')
            onLink(url)
            return false
          }}
        />
      </Suspense>
    </View>
  )
}

/** A page can tell its window to go elsewhere, and no policy bars that: here it would count as a pressed link. */
const withoutOrders = (html: string) => html.replace(/http-equiv/gi, 'data-order')

const policy = `<meta http-equiv="Content-Security-Policy" content="script-src 'none'; object-src 'none'; frame-src 'none'">`

// Told for another width, a picture that has come, an opened detail; not for every height, or a page that is as high as
// its window and a little more would grow for ever. Phones put it in early or late, so it is given to them twice.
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
