import { reloadAppAsync } from 'expo'
import type { ComponentType } from 'react'
import { AppRegistry } from 'react-native'
import { isAndroid } from './flags'

/** The native apps start the root component by this name, see `scripts/plugins/rootComponent.js`. */
export function mount(Root: ComponentType, report: (error: unknown) => void) {
  // Errors in event handlers and timers are only reported. By default, they would close the app.
  const log = ErrorUtils.getGlobalHandler()
  ErrorUtils.setGlobalHandler(error => {
    log(error, false)
    report(error)
  })

  let isRunning = false
  AppRegistry.registerComponent('PeltoMobile', () => {
    // Android recreates the app's window when the font size, display size or language changes, but keeps this code running. Expo
    // (57) can then no longer open the album or the camera. Timers wait until the new window is active, which reloading needs.
    if (isRunning && isAndroid) setTimeout(reloadAppAsync, 100)
    isRunning = true
    return Root
  })
}
