import { useEffect, useEffectEvent, useImperativeHandle } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WebFrameProps } from './WebFrame'

/** Browsers tell nothing of another site's page but that it has loaded: no title, no address, no history. */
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
 * A page can never lead the client away from itself. One of the mall's own address is kept from the client's session too:
 * without "allow-same-origin" it counts as a stranger.
 */
const permissions = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox'

/** Only web addresses: "javascript:" and the like would run as a part of the client. */
function webPage(uri: string) {
  if (!/^https?:\/\//i.test(uri)) return
  try {
    return new URL(uri)
  } catch {
    return undefined
  }
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
