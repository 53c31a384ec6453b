import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** A CSS animation, which keeps turning while JavaScript is busy. */
export function Spin({ children }: { children: ReactNode }) {
  return <View style={styles.spin}>{children}</View>
}

const spin: object = {
  animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } },
  animationDuration: '1.5s',
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
}
const styles = StyleSheet.create({ spin })
