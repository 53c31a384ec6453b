import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DialogFocusProps } from './DialogFocus'
import { useBack } from './useBack'

/** Traps the focus in the topmost dialog, closes it on Escape and Back, and restores the focus afterwards. */
export function DialogFocus({ isOpen, label, onDismiss, style, ...props }: DialogFocusProps) {
  const box = useRef<View>(null)
  // Read before an input of the dialog takes the focus.
  const [previousFocus] = useState(() => document.activeElement)
  const dismiss = useEffectEvent(() => onDismiss?.())

  useEffect(() => {
    const element = box.current
    if (!isOpen || !(element instanceof HTMLElement)) return
    openDialogs.push(element)
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true })

    const onKeyDown = (event: KeyboardEvent) => {
      if (openDialogs.at(-1) !== element || event.isComposing || event.defaultPrevented) return
      if (event.key === 'Escape') {
        event.preventDefault()
        dismiss()
      } else if (event.key === 'Tab') trapFocus(element, event)
    }
    // In the capture phase, because inputs stop the propagation of their key events.
    document.addEventListener('keydown', onKeyDown, true)
    return () => {
      document.removeEventListener('keydown', onKeyDown, true)
      openDialogs.splice(openDialogs.indexOf(element), 1)
      // After typing, browsers would draw a focus ring, which touch users do not need.
      const focusVisible = matchMedia('(pointer: coarse)').matches ? false : undefined
      if (previousFocus instanceof HTMLElement) previousFocus.focus({ preventScroll: true, focusVisible })
    }
  }, [isOpen])
  useBack(isOpen && !!onDismiss, () => onDismiss?.())

  return (
    <View
      {...props}
      ref={box}
      style={[style, styles.box]}
      role="dialog"
      aria-modal
      aria-label={label}
      aria-hidden={!isOpen}
      tabIndex={-1}
    />
  )
}

/** The dialogs that are open, the topmost last. */
const openDialogs: HTMLElement[] = []

function trapFocus(box: HTMLElement, event: KeyboardEvent) {
  const stops = [...box.querySelectorAll<HTMLElement>('a[href], button, input, textarea, select, video, [tabindex]')].filter(
    stop => stop.tabIndex >= 0 && !stop.hasAttribute('disabled') && stop.getClientRects().length > 0,
  )
  const [first, last] = [stops.at(0), stops.at(-1)]
  const now = document.activeElement
  const isOutside = !now || now === box || !box.contains(now)
  if (event.shiftKey ? isOutside || now === first : isOutside || now === last) {
    event.preventDefault()
    const next = event.shiftKey ? last : first
    next?.focus()
  }
}

// `outlineWidth: 0` has no effect on the browser's default outline style.
const styles = StyleSheet.create({ box: { outlineWidth: 0, outlineStyle: 'solid' } })
