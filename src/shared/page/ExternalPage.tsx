import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { BackHandler, Linking } from 'react-native'
import { useIntl } from '@/core/intl'
import { toWebUrl } from '@/core/links'
import type { Pages } from '@/core/pages'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { WebFrame, type WebFrameHandle, type WebFrameState } from '@/platform/WebFrame'
import { ItemNotFound } from './ItemNotFound'
import { Failed } from './Notice'
import { PageSpinner } from './PageSpinner'
import { PageWrapper } from './PageWrapper'

/** Shows another site in a frame. Falls back to the host name as its title. */
export function ExternalPage({ uri = '', title, options = {}, handleUrlChange }: Partial<Pages['WebPage']>) {
  const { usePageTitle, showLoading, handleBackPress } = options
  const { formatMessage } = useIntl()
  const [pageTitle, setPageTitle] = useState('')
  const [isLoading, setLoading] = useState(false)
  const [canGoBack, setCanGoBack] = useState(false)
  const frame = useRef<WebFrameHandle>(null)
  const navigation = useNavigation()

  useEffect(() => {
    if (!handleBackPress || !canGoBack) return
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      if (!navigation.isFocused()) return false
      frame.current?.goBack()
      return true
    })
    return () => listener.remove()
  }, [handleBackPress, canGoBack, navigation])

  const follow = (state: WebFrameState) => {
    setCanGoBack(state.canGoBack)
    setLoading(state.loading)
    if (usePageTitle && state.title) setPageTitle(state.title)
    // The parameter may be anything if the page was opened by its address.
    if (typeof handleUrlChange === 'function') handleUrlChange(state.url)
  }
  // The address is missing after a reload, or if the link was cut off.
  const address = toWebUrl(uri)
  if (!address) return <ItemNotFound emptyLabel="抱歉，网页地址无效" />
  return (
    <PageWrapper
      title={pageTitle || title || new URL(address).hostname}
      titleStyle={styles.title}
      rightContent={
        // Some sites refuse to be framed, and browsers do not report that.
        <Pressable accessibilityRole="link" style={styles.outside} onPress={() => Linking.openURL(address)}>
          <Text style={styles.outsideText}>
            {formatMessage({ id: 'common.activity.openOutside', defaultMessage: '浏览器打开' })}
          </Text>
        </Pressable>
      }
    >
      <WebFrame
        ref={frame}
        uri={address}
        onNavigationStateChange={follow}
        renderFailure={reload => <Failed text="网页加载失败，请稍后重试，或用浏览器打开" onRetry={reload} />}
      />
      {showLoading && <PageSpinner visible={isLoading} />}
    </PageWrapper>
  )
}

const styles = createStyle({
  title: { paddingHorizontal: 24 },
  outside: { minHeight: 44, justifyContent: 'center' },
  outsideText: { fontSize: 14, color: '$colorText' },
})
