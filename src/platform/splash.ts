import { hide, preventAutoHideAsync } from 'expo-splash-screen'

/** Keeps the splash screen until `hideSplash` is called. Must run before everything else. */
export const holdSplash = () => void preventAutoHideAsync().catch(() => {})

export const hideSplash = () => hide()
