import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'

/** Runs when the app or the browser tab returns to the foreground while the page is in view. */
export function useOnReturn(run: () => void) {
  const navigation = useContext(NavigationContext)
  const latest = useEffectEvent(run)
  useEffect(() => {
    const app = AppState.addEventListener('change', state => {
      if (state === 'active' && (navigation?.isFocused() ?? true)) latest()
    })
    return () => app.remove()
  }, [navigation])
}
