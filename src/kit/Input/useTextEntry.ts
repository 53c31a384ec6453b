import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { TextInput, TextInputProps } from 'react-native'
import { useFollowed } from '@/kit/useFollowed'

export type TextEntryProps = Pick<TextInputProps, 'onFocus' | 'onBlur' | 'onChangeText'> & {
  /** Every change of it replaces the shown text. What is typed shows at once in any case. */
  value?: string | number | null
  /** The starting text of an entry without a `value`. */
  defaultValue?: string | number | null
  onChange?: (text: string) => void
  /** Offers to empty the entry while it is being edited. */
  clear?: boolean
  disabled?: boolean
}

/** What all text entries have in common: the shown text, the focus, and whether the text may be cleared now. */
export function useTextEntry({
  ref,
  value,
  defaultValue,
  clear,
  disabled,
  tidy = asTyped,
  ...on
}: TextEntryProps & { ref?: Ref<TextInput | null>; tidy?: (typed: string) => string }) {
  const input = useRef<TextInput>(null)
  useImperativeHandle<TextInput | null, TextInput | null>(ref, () => input.current)
  const [own, setText] = useFollowed(value ?? defaultValue)
  const text = textOf(own)

  const [isFocused, setFocused] = useState(false)
  const blurring = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(blurring.current), [])

  const change = (entered: string) => {
    const typed = tidy(entered)
    setText(typed)
    on.onChange?.(typed)
    on.onChangeText?.(typed)
  }

  const focus = () => input.current?.focus()
  return {
    text,
    change,
    /** Also for a press on the label, or beside the text: `pressAround(focus)`. */
    focus,
    /** Like `change`, without telling anybody. */
    show: setText,
    isFocused,
    setFocused,
    isClearable: Boolean(clear && !disabled && isFocused && text),
    /** For the text input. */
    field: {
      ref: input,
      value: text,
      editable: !disabled,
      // On an iPhone a finger that only scrolls over it would open the keyboard.
      rejectResponderTermination: false,
      onChangeText: change,
      onFocus: event => {
        clearTimeout(blurring.current)
        setFocused(true)
        on.onFocus?.(event)
      },
      onBlur: event => {
        // A press on a button of the entry may take the focus away first: the button must outlive that.
        blurring.current = setTimeout(() => setFocused(false), 100)
        on.onBlur?.(event)
      },
    } satisfies TextInputProps & { ref: Ref<TextInput> },
  }
}

/** Nothing, and an empty record, read as no text. */
export function textOf(value: unknown) {
  return value == null || JSON.stringify(value) === '{}' ? '' : String(value)
}

const asTyped = (typed: string) => typed
