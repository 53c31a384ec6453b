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
import { failures } from '@/kit/Boundary'
import { afterDrawing } from '@/platform/afterDrawing'
import { isNative, isWechat } from '@/platform/flags'
import { mount } from '@/platform/mount'
import { holdSplash } from '@/platform/splash'
import { storage } from '@/platform/storage'
import { FailureNotice } from './FailureNotice'
import { holdLinks, receiveLink } from './launch/startLink'
import { initialRouteName } from './launch/startRoute'
import { startServices } from './launch/startServices'
import { Navigator } from './Navigator'
import { PageBoundary } from './PageBoundary'
import { openedState, pathOf } from './paths'
import { getTumbler } from './plugins'

/** Called once, by the entry. */
export function start() {
  failures.tell = onError
  holdSplash()
  autoClearBradge()
  followSession()
  getEnvAsync().then(env => initRequestConfig(createRequestConfig(env)))
  mount(App)
}

/** The splash picture stays until the first screen stands, or the notice that it cannot. */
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
  // What cannot be read counts as absent: no preference is worth an app that does not open.
  const [env, startRoute] = await Promise.all([
    getEnvAsync(),
    initialRouteName().catch(() => undefined),
    storage.remove('previousRouteName').catch(() => {}),
  ])
  if (startRoute !== 'Privacy') startServices()
  return getTumbler().render(
    <>
      <StatusBar barStyle="dark-content" />
      <NavigationContainer
        ref={NavigationService.setTopLevelNavigator}
        documentTitle={{ enabled: false }}
        linking={createLinking(env, startRoute)}
        onReady={() => {
          NavigationService.begin()
          afterDrawing(onRouteChange)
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

/** Consent comes before any deep link; the consent page follows the link afterwards. */
function createLinking({ prefixes }: EnvConfig, startRoute?: string): LinkingOptions<ParamListBase> {
  const isAsking = startRoute === 'Privacy'
  holdLinks(isAsking)
  return {
    prefixes,
    getStateFromPath: openedState,
    getPathFromState: pathOf,
    ...(isNative && {
      getInitialURL: async () => (isAsking ? null : Linking.getInitialURL()),
      subscribe() {
        const subscription = Linking.addEventListener('url', ({ url }) => receiveLink(url))
        return () => subscription.remove()
      },
    }),
  }
}
