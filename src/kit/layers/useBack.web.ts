import { use, useEffect, useEffectEvent } from 'react'
import { interceptBack } from './browserBack.web'
import { PageShown } from './PageLayers'

export function useBack(isOpen: boolean, onBack: () => void) {
  const isShown = use(PageShown)
  const close = useEffectEvent(onBack)
  useEffect(() => {
    if (isOpen && isShown) return interceptBack(() => close())
  }, [isOpen, isShown])
}
