import type { ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet } from 'react-native'

/** Ends above the phone's keyboard while that is open, so that no field lies below it. */
export const KeyboardSpace = ({ children }: { children: ReactNode }) => (
  <KeyboardAvoidingView behavior="padding" style={styles.page}>
    {children}
  </KeyboardAvoidingView>
)

const styles = StyleSheet.create({ page: { flex: 1 } })
