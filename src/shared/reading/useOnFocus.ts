import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'

/**
 * Runs on every focus of the page, including the first, and when `key` changes while the page has focus. Components outside
 * a page always have focus. `isReturn` tells that the user was on another page before.
 */
export function useOnFocus(run: (isReturn: boolean) => void, key?: unknown) {
  const navigation = useContext(NavigationContext)
  const latest = useEffectEvent(run)
  useEffect(() => {
    let focused = navigation?.isFocused() ?? true
    if (focused) latest(false)
    const stops = [
      navigation?.addListener('blur', () => {
        focused = false
      }),
      navigation?.addListener('focus', () => {
        if (!focused) latest(true)
        focused = true
      }),
    ]
    return () => {
      for (const stop of stops) stop?.()
    }
  }, [navigation, key])
}
