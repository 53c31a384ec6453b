import { hide, preventAutoHideAsync } from 'expo-splash-screen'

preventAutoHideAsync().catch(() => {})

export const hideSplash = () => hide()
