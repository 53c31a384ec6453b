import type { TextInput } from 'react-native'

/** Selects the text of an input, so that typing replaces it. */
export const selectText = (input: TextInput, { length }: string) => input.setSelection(0, length)
