import { BackHandler } from 'react-native'
import { isIOS } from './flags'

/** Quits the app. Undefined on iOS, where apps cannot quit themselves. */
export const exitApp: (() => void) | undefined = isIOS ? undefined : () => BackHandler.exitApp()
