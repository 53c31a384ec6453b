import { StyleSheet } from 'react-native'

/** For a layer that takes no presses itself, only its children do. Browsers know this from a registered style alone. */
export const { letThrough } = StyleSheet.create({ letThrough: { pointerEvents: 'box-none' } })
