import { hide, preventAutoHideAsync } from 'expo-splash-screen'

/** Called first of all: the picture stays until `hideSplash`. */
export const holdSplash = () => void preventAutoHideAsync().catch(() => {})

export const hideSplash = () => hide()
