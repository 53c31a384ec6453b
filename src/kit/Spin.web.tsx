import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** The browser turns it by itself, also while the page is busy. */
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
