import type { View } from 'react-native'

/** Only browsers need this, see `lockWhileScrolling.web.ts`. */
export const lockWhileScrolling = (_row: View | null): (() => void) | undefined => undefined
