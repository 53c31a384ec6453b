import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'
import { onTabClose } from '@/platform/onTabClose'

/**
 * Runs when the page goes out of view: it is closed or covered, or the app goes to the background. `isClosing`: the browser
 * is closing the page, so no responses will arrive.
 */
export function useOnLeave(leave: (isClosing: boolean) => void) {
  const navigation = useContext(NavigationContext)
  const latest = useEffectEvent(leave)
  useEffect(() => {
    const app = AppState.addEventListener('change', state => {
      if (state !== 'active') latest(false)
    })
    const stops = [() => app.remove(), onTabClose(() => latest(true)), navigation?.addListener('blur', () => latest(false))]
    return () => {
      for (const stop of stops) stop?.()
      latest(false)
    }
  }, [navigation])
}
