import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'
import { watchClosing } from '@/platform/watchClosing'

type Handlers = {
  /** Another page takes its place or covers it, or the app goes to the background. `isClosing`: nothing will be answered any more. */
  leave: (isClosing: boolean) => void
  /** The app is back, with this page in view. */
  comeBack: () => void
}

/** Tells a page that it goes out of sight. */
export function useOnLeave(handlers: Handlers) {
  const navigation = useContext(NavigationContext)
  const leave = useEffectEvent(handlers.leave)
  const comeBack = useEffectEvent(handlers.comeBack)
  useEffect(() => {
    const isFocused = () => navigation?.isFocused() ?? true
    const app = AppState.addEventListener('change', state => {
      if (state !== 'active') leave(false)
      else if (isFocused()) comeBack()
    })
    const stops = [() => app.remove(), watchClosing(() => leave(true)), navigation?.addListener('blur', () => leave(false))]
    return () => {
      for (const stop of stops) stop?.()
      leave(false)
    }
  }, [navigation])
}
