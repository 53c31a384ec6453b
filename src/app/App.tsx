import { type LinkingOptions, NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { type ReactElement, useEffect, useState } from 'react'
import { Linking, StatusBar } from 'react-native'
import { onError, SessionManage } from '@/core/analytics'
import { fetchDue } from '@/core/commonData'
import { type EnvConfig, getEnvAsync } from '@/core/environment'
import { NavigationService } from '@/core/navigation'
import { autoClearBradge } from '@/core/push'
import { initRequestConfig } from '@/core/request'
import { createRequestConfig } from '@/core/requestSetup'
import { followSession } from '@/core/session'
import { errorReporter } from '@/kit/ErrorBoundary'
import { notify } from '@/kit/notify'
import { earlyTaps } from '@/kit/quickTaps'
import { afterPaint } from '@/platform/afterPaint'
import { isIOS, isNative, isWechat } from '@/platform/flags'
import { mount } from '@/platform/mount'
import { holdSplash } from '@/platform/splash'
import { storage } from '@/platform/storage'
import { FailureNotice } from './FailureNotice'
import { handleLink, queueLinks } from './launch/startLink'
import { initialRouteName } from './launch/startRoute'
import { startServices } from './launch/startServices'
import { Navigator } from './Navigator'
import { PageBoundary } from './PageBoundary'
import { pathFromState, stateFromLink } from './paths'
import { getTumbler } from './plugins'

/** Called once by the entry point. */
export function start() {
  errorReporter.report = onError
  earlyTaps.explain = () => notify('点击太快，请稍等一秒再点')
  holdSplash()
  autoClearBradge()
  followSession()
  getEnvAsync().then(env => initRequestConfig(createRequestConfig(env)))
  mount(App, onError)
}

/** The splash screen stays until the first screen or an error message is shown. */
export function App() {
  const [tree, setTree] = useState<ReactElement>()

  const open = () => {
    createTree()
      .catch(error => {
        console.error(error)
        return <FailureNotice onRetry={open} />
      })
      .then(setTree)
  }
  useEffect(open, [])

  return tree && <PageBoundary>{tree}</PageBoundary>
}

async function createTree() {
  SessionManage.updateSessionId()
  // Storage errors are ignored: the app has to open even without its preferences.
  const [env, startRoute] = await Promise.all([
    getEnvAsync(),
    initialRouteName().catch(() => undefined),
    storage.remove('previousRouteName').catch(() => {}),
  ])
  if (startRoute !== 'Privacy') startServices()
  return getTumbler().render(
    <>
      {!isIOS && <StatusBar barStyle="dark-content" />}
      <NavigationContainer
        ref={NavigationService.setTopLevelNavigator}
        documentTitle={{ enabled: false }}
        linking={createLinking(env, startRoute)}
        onReady={() => {
          NavigationService.begin()
          afterPaint(onRouteChange)
        }}
        onStateChange={onRouteChange}
      >
        <Navigator startRoute={startRoute} />
      </NavigationContainer>
    </>,
  )
}

function onRouteChange() {
  if (isWechat) import('@/core/wechatShare').then(({ injectDefaultWechatShare }) => injectDefaultWechatShare())
  fetchDue(NavigationService.getCurrentNav()?.name)
}

/** Deep links have to wait for the user's consent. The consent page opens them afterwards. */
function createLinking({ prefixes }: EnvConfig, startRoute?: string): LinkingOptions<ParamListBase> {
  const isAsking = startRoute === 'Privacy'
  queueLinks(isAsking)
  return {
    prefixes,
    getStateFromPath: stateFromLink,
    getPathFromState: pathFromState,
    ...(isNative && {
      getInitialURL: async () => (isAsking ? null : Linking.getInitialURL()),
      subscribe() {
        const subscription = Linking.addEventListener('url', ({ url }) => handleLink(url))
        return () => subscription.remove()
      },
    }),
  }
}
