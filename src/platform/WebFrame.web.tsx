import { useEffect, useEffectEvent, useImperativeHandle } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WebFrameProps } from './WebFrame'

/** Browsers tell nothing of another site's page but that it has loaded: no title, no address, no history. */
export function WebFrame({ ref, uri = '', onNavigationStateChange, style }: WebFrameProps) {
  useImperativeHandle(ref, () => ({ goBack() {} }))
  const report = useEffectEvent((loading: boolean) => onNavigationStateChange?.({ url: uri, loading, canGoBack: false }))
  useEffect(() => {
    if (isWebPage(uri)) report(true)
  }, [uri])

  if (!isWebPage(uri)) return null
  return (
    <View style={[styles.frame, style]}>
      <iframe
        title={new URL(uri).host}
        src={uri}
        sandbox={permissionsOf(uri)}
        style={{ flex: 1, border: 'none' }}
        onLoad={() => onNavigationStateChange?.({ url: uri, loading: false, canGoBack: false })}
      />
    </View>
  )
}

/** "javascript:" and the like would run as a part of the client. */
const isWebPage = (uri: string) => /^https?:\/\//i.test(uri) && URL.canParse(uri)

/** The page may never lead the client away from itself. A page of the mall's own site gets no hold of the client's session either. */
function permissionsOf(uri: string) {
  const permissions = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox'
  return new URL(uri).origin === location.origin ? permissions : `${permissions} allow-same-origin`
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
