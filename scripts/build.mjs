import { rmSync } from 'node:fs'
import { install } from './install.mjs'

install()
const { exportClient } = await import('./exportClient.mjs')
const { checkMallAddress, mallAddress } = await import('./mallAddress.js')

// An app needs the backend's address. Without it, the web client uses its own origin.
rmSync('dist/android', { recursive: true, force: true })
const hasAddress = !!mallAddress()
if (hasAddress) checkMallAddress()
await Promise.all([exportClient('web', 'dist/web'), hasAddress && exportClient('android', 'dist/android')])
if (!hasAddress)
  console.warn("Only the web client was built: an app needs the backend's address in EXPO_PUBLIC_PRODUCTION_ORIGIN")
