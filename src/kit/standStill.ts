import type { View } from 'react-native'

/** Only browsers need this, see `standStill.web.ts`. */
export const standStill = (_row: View | null): (() => void) | undefined => undefined
