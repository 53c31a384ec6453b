import { rmSync } from 'node:fs'
import { install } from './install.mjs'
import { checkMallAddress } from './mallAddress.js'

install()
const { exportClient } = await import('./exportClient.mjs')

/**
 * Builds the web client, which finds the mall at its own origin, and the Android bytecode if the address of the mall is given.
 */
rmSync('dist/android', { recursive: true, force: true })
const hasAddress = !!process.env.EXPO_PUBLIC_PRODUCTION_ORIGIN
if (hasAddress) checkMallAddress()
await Promise.all([exportClient('web', 'dist/web'), hasAddress && exportClient('android', 'dist/android')])
if (!hasAddress)
  console.warn('Only the web client was built: for an app, EXPO_PUBLIC_PRODUCTION_ORIGIN has to say where the mall is')
