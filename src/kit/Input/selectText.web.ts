import type { TextInput } from 'react-native'

/** `react-native-web` has no `setSelection`. */
export const selectText = (input: TextInput) => (input as unknown as HTMLInputElement).select()
