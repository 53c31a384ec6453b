import type { View } from 'react-native'

/** Phones scroll a row beside its list without effort. */
export const standStill = (_row: View | null): (() => void) | undefined => undefined
