import { BackHandler } from 'react-native'
import { isIOS } from './flags'

/** Leaves the client. An iPhone gives apps no way to do so: there it is absent, and only the user can. */
export const exitApp: (() => void) | undefined = isIOS ? undefined : () => BackHandler.exitApp()
