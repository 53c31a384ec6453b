import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { BackHandler, Linking } from 'react-native'
import { webAddress } from '@/core/links'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { isNative } from '@/platform/flags'
import { WebFrame, type WebFrameHandle, type WebFrameState } from '@/platform/WebFrame'
import { ItemNotFound } from '@/shared/page/ItemNotFound'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'

/** A page of another site in the client's frame. */
export default function WebPage() {
  const params = useParams('WebPage')
  const { usePageTitle, showLoading, handleBackPress } = params.options ?? {}
  const [title, setTitle] = useState(params.title)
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
    if (usePageTitle && state.title) setTitle(state.title)
    // An address may hold anything under this name.
    if (typeof params.handleUrlChange === 'function') params.handleUrlChange(state.url)
  }
  // A reload, or a link cut short, leaves nothing to show.
  const uri = webAddress(params.uri ?? '')
  if (!uri) return <ItemNotFound emptyLabel="抱歉，网页地址无效" />
  return (
    <PageWrapper
      title={title}
      // Some sites refuse to be shown inside of others, and a browser does not tell.
      rightContent={
        !isNative && (
          <Pressable accessibilityRole="link" onPress={() => Linking.openURL(uri)}>
            <Text style={texts.body}>新窗口</Text>
          </Pressable>
        )
      }
    >
      <WebFrame ref={frame} uri={uri} onNavigationStateChange={follow} />
      {showLoading && <Loading toast visible={isLoading} />}
    </PageWrapper>
  )
}
