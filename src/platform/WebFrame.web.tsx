import { useEffect, useEffectEvent, useImperativeHandle } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WebFrameProps } from './WebFrame'

/** Browsers only report that another site's page has loaded, not its title, URL or history. */
export function WebFrame({ ref, uri = '', onNavigationStateChange, style }: WebFrameProps) {
  const page = webPage(uri)
  const report = (loading: boolean) => onNavigationStateChange?.({ url: uri, loading, canGoBack: false })
  const reportStart = useEffectEvent(() => {
    if (page) report(true)
  })
  useEffect(() => reportStart(), [uri])
  useImperativeHandle(ref, () => ({ goBack() {} }))

  if (!page) return null
  return (
    <View style={[styles.frame, style]}>
      <iframe
        title={page.host}
        src={page.href}
        sandbox={page.origin === location.origin ? permissions : `${permissions} allow-same-origin`}
        style={{ flex: 1, border: 'none' }}
        onLoad={() => report(false)}
      />
    </View>
  )
}

/**
 * The embedded page can never navigate the app away. Pages of the mall's own origin must not read the session either: without
 * "allow-same-origin", they count as another origin.
 */
const permissions = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox'

/** Accepts only http(s) URLs. A "javascript:" URL would run as part of the app. */
function webPage(uri: string) {
  if (!/^https?:\/\//i.test(uri)) return
  try {
    return new URL(uri)
  } catch {
    return undefined
  }
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
