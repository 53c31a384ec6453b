import { use, useEffect, useEffectEvent } from 'react'
import { holdBack } from './browserBack.web'
import { PageShown } from './PageLayers'

export function useBack(isOpen: boolean, onBack: () => void) {
  const isShown = use(PageShown)
  const close = useEffectEvent(onBack)
  useEffect(() => {
    if (isOpen && isShown) return holdBack(() => close())
  }, [isOpen, isShown])
}
