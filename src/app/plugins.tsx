import { Fragment } from 'react'
import { Linking } from 'react-native'
import { getAdvertisement } from '@/core/advertisement'
import { AppConfigProvider } from '@/core/appConfig'
import { fetchDue, initCommonData } from '@/core/commonData'
import { commonDataItems } from '@/core/commonDataItems'
import { envPlugin } from '@/core/environment'
import { formatUrl } from '@/core/formatUrl'
import { i18nPlugin } from '@/core/language'
import { restoreSession } from '@/core/session'
import { tumbler } from '@/core/tumbler'
import { Portal } from '@/kit/layers/Portal'
import { initialWindowMetrics, SafeAreaProvider } from '@/kit/safeArea'
import { themes } from '@/kit/style'
import { deliveryAddressItem, restoreChosenAddress } from '@/shared/addresses/deliveryPlace'
import { distributorItem } from '@/shared/affiliates/distributor'
import { loadDesignPage } from '@/storefront/designPages'
import { UpdateDialog } from './UpdateDialog'

/** The layers around every screen, outermost first. */
export function getTumbler() {
  return tumbler
    .reset()
    .plugin(() => i18nPlugin({ theme: themes }))
    .plugin(designPlugin)
    .plugin(envPlugin)
    .plugin(() => ({ component: SafeAreaProvider, props: safeAreaProps }))
    .plugin(() => ({ component: AppConfigProvider }))
    .plugin(commonDataPlugin)
    .plugin(() => ({ component: UpdateDialog }))
    .plugin(() => ({ component: Portal.Host }))
}

/** Without initial metrics, nothing renders until the phone has reported the real ones. */
const safeAreaProps = { initialMetrics: initialWindowMetrics }

/**
 * Milliseconds to wait for the user's data. The first screen depends on it, but the app has to open even if the response is slow.
 */
const MAX_WAIT = 1500

async function commonDataPlugin() {
  initCommonData([...commonDataItems, deliveryAddressItem, distributorItem])
  await restoreChosenAddress().catch(() => {})
  await restoreSession().catch(() => {})
  getAdvertisement()
  await Promise.race([fetchDue(), new Promise(resolve => setTimeout(resolve, MAX_WAIT))])
  return { component: Fragment }
}

/** Most launches open the home page, so its design is fetched while the app starts. */
function designPlugin() {
  Linking.getInitialURL()
    .then(link => {
      if (/^\/(index)?$/.test(formatUrl(link ?? '').pathname)) return loadDesignPage({ scope: 'b2b', path: '/index' })
    })
    .catch(() => {})
  return { component: Fragment }
}
