import { use, useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'
import { PageShown } from './PageLayers'

/** While `isOpen`, the back button calls `onBack` instead of leaving the page. */
export function useBack(isOpen: boolean, onBack: () => void) {
  const isShown = use(PageShown)
  const close = useEffectEvent(onBack)
  useEffect(() => {
    if (!isOpen || !isShown) return
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      close()
      return true
    })
    return () => listener.remove()
  }, [isOpen, isShown])
}
