import { StyleSheet } from 'react-native'

const styles = StyleSheet.create({ boxNone: { pointerEvents: 'box-none' } })

/** Lets presses through a layer, but not through its children. react-native-web supports `box-none` only in registered styles. */
export const boxNone = styles.boxNone
