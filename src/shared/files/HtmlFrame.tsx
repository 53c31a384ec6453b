import { lazy, Suspense } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useEnv } from '@/core/environment'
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
  const base = `${useEnv().url}/`
  return (
    <View style={style}>
      <Suspense>
        <WebView
          // It has no address of its own, from which links and pictures without a host could be read.
          source={{ html: `<!DOCTYPE html><base href="${base}">${policy}${withoutOrders(html)}` }}
          originWhitelist={['*']}
          injectedJavaScriptBeforeContentLoaded={measure}
          injectedJavaScript={measure}
          scrollEnabled={false}
          // Links that ask for a new window would go to the system past the client.
          setSupportMultipleWindows={false}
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
            if (url.startsWith('about:') || url.startsWith('data:')) return true
            // A place in the text; all of it is in view.
            if (!url.startsWith(`${base}#`)) onLink(url)
            return false
          }}
        />
      </Suspense>
    </View>
  )
}

/** A page can tell its window to go elsewhere, and no policy bars that: here it would count as a pressed link. */
const withoutOrders = (html: string) => html.replace(/http-equiv/gi, 'data-order')

/** Released apps load nothing by plain HTTP. */
const upgrade = __DEV__ ? '' : '; upgrade-insecure-requests'
const policy = `<meta http-equiv="Content-Security-Policy" content="script-src 'none'; object-src 'none'; frame-src 'none'${upgrade}">`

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
