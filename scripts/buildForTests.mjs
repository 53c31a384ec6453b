import { exportClient } from './exportClient.mjs'

/** What the browser tests drive: the production client with the page of components. The Android client must compile too. */
await Promise.all([
  exportClient('web', 'dist/test', { settings: { EXPO_PUBLIC_GALLERY: '1' } }),
  exportClient('android', 'dist/android'),
])
