import { type ComponentProps, lazy, Suspense, useState } from 'react'

const WebView = lazy(async () => ({ default: (await import('react-native-webview')).WebView }))

/** A web view that is replaced if the system ends its process, which leaves it blank. */
export function NativeWebView(props: ComponentProps<typeof WebView>) {
  const [replacedAt, setReplacedAt] = useState(0)
  // A page that ends it again soon needs more memory than the phone has.
  const replace = () => {
    if (Date.now() - replacedAt > 30_000) setReplacedAt(Date.now())
  }
  return (
    <Suspense>
      <WebView
        key={replacedAt}
        onContentProcessDidTerminate={replace}
        onRenderProcessGone={replace}
        // Schemes outside this list would open another app. `onShouldStartLoadWithRequest` has to block them instead.
        originWhitelist={['*']}
        // Otherwise Android opens links with a target in the browser.
        setSupportMultipleWindows={false}
        {...props}
      />
    </Suspense>
  )
}
