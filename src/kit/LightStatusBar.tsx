import { NavigationContext } from '@react-navigation/native'
import { use, useLayoutEffect } from 'react'
import { StatusBar } from 'react-native'
import { isIOS } from '@/platform/flags'
import { PageShown } from './layers/PageLayers'

/** Light status bar text for a page or layer with a dark top, applied only while that is shown. */
export function LightStatusBar() {
  const isShown = use(PageShown)
  const navigation = use(NavigationContext)
  // iOS 27 ignores React Native's `StatusBar`, and asks the screen that contains the page or its tabs.
  const isOption = isIOS && isShown
  useLayoutEffect(() => {
    if (!isOption) return
    const screen = navigation?.getParent() ?? navigation
    screen?.setOptions({ statusBarStyle: 'light' })
    return () => screen?.setOptions({ statusBarStyle: 'dark' })
  }, [isOption, navigation])
  return isShown && !isIOS && <StatusBar barStyle="light-content" />
}
