import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'

/** Runs when the app comes back from the background, or a browser's tab to the front, with the page in view. */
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
