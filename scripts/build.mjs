import { install } from './install.mjs'

install()
const { exportClient } = await import('./exportClient.mjs')

/** The web pages, and Hermes bytecode for Android. */
await Promise.all([exportClient('web', 'dist/web'), exportClient('android', 'dist/android')])
