import { type RefObject, useEffect } from 'react'
import { Keyboard, type ScrollView, type TextInput } from 'react-native'
import { isIOS } from '@/platform/flags'

/** When the keyboard opens, iOS only scrolls single-line inputs into view. This does the same for multi-line inputs. */
export function useInView(field: RefObject<TextInput | null>, isFocused: boolean) {
  useEffect(() => {
    if (!isIOS || !isFocused) return
    const show = () => field.current && scrollTo(field.current)
    if (Keyboard.isVisible()) show()
    const listener = Keyboard.addListener('keyboardDidShow', show)
    return () => listener.remove()
  }, [field, isFocused])
}

function scrollTo(field: TextInput) {
  const { top, bottom } = field.getBoundingClientRect()
  for (let around = field.parentElement; around; around = around.parentElement) {
    if (!isScrollView(around)) continue
    const frame = around.getBoundingClientRect()
    const missing = Math.min(bottom - frame.bottom, top - frame.top)
    if (missing > 0) around.scrollTo({ y: around.scrollTop + missing })
    return
  }
}

const isScrollView = (view: object): view is ScrollView => 'scrollTo' in view
