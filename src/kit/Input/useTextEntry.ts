import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { TextInput, TextInputProps } from 'react-native'
import { useSyncedState } from '@/kit/useSyncedState'
import { focusInput } from './focusInput'

export type TextEntryProps = Pick<TextInputProps, 'onFocus' | 'onBlur' | 'onChangeText'> & {
  /** Changing it replaces the displayed text. Typed text always shows immediately. */
  value?: string | number | null
  /** The initial text of an input without `value`. */
  defaultValue?: string | number | null
  onChange?: (text: string) => void
  /** Shows a clear button while the text is being edited. */
  clear?: boolean
  disabled?: boolean
}

/** The state that all text inputs share: the text, the focus, and whether the clear button is shown. */
export function useTextEntry({
  ref,
  value,
  defaultValue,
  clear,
  disabled,
  tidy = identity,
  ...callbacks
}: TextEntryProps & { ref?: Ref<TextInput | null>; tidy?: (typed: string) => string }) {
  const input = useRef<TextInput>(null)
  useImperativeHandle<TextInput | null, TextInput | null>(ref, () => input.current)
  const [own, setText] = useSyncedState(value ?? defaultValue)
  const text = textOf(own)

  const [isFocused, setFocused] = useState(false)
  const blurTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(blurTimer.current), [])

  const change = (entered: string) => {
    const typed = tidy(entered)
    setText(typed)
    callbacks.onChange?.(typed)
    callbacks.onChangeText?.(typed)
  }

  const focus = () => focusInput(input.current)
  return {
    text,
    change,
    /** `containerPressProps(focus)` also focuses the input for a press on its label or next to the text. */
    focus,
    /** Like `change`, but without calling the callbacks. */
    show: setText,
    isFocused,
    setFocused,
    isClearable: Boolean(clear && !disabled && isFocused && text),
    /** Props for the `TextInput`. */
    field: {
      ref: input,
      value: text,
      editable: !disabled,
      // Otherwise, scrolling over the field opens the keyboard on iOS.
      rejectResponderTermination: false,
      onChangeText: change,
      onFocus: event => {
        clearTimeout(blurTimer.current)
        setFocused(true)
        callbacks.onFocus?.(event)
      },
      onBlur: event => {
        // Pressing the clear button may blur the input first. The button has to stay mounted until the press ends.
        blurTimer.current = setTimeout(() => setFocused(false), 100)
        callbacks.onBlur?.(event)
      },
    } satisfies TextInputProps & { ref: Ref<TextInput> },
  }
}

/** Converts a value to text. `null`, `undefined` and `{}` become an empty string. */
export function textOf(value: unknown) {
  return value == null || JSON.stringify(value) === '{}' ? '' : String(value)
}

const identity = (typed: string) => typed
