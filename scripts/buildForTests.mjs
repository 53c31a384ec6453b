import { loadProjectEnv } from '@expo/env'
import { exportClient } from './exportClient.mjs'

// With what the stand-in mall answers for besides.
loadProjectEnv('.', { mode: 'development', silent: true })

/** What the browser tests drive: the production client with the page of components. The Android client must compile too. Either can be had alone by its name. */
const [, , only] = process.argv
await Promise.all([
  only !== 'android' && exportClient('web', 'dist/test', { settings: { EXPO_PUBLIC_GALLERY: '1' } }),
  only !== 'web' && exportClient('android', 'dist/android'),
])
