import { type ComponentType, useEffect, useReducer, useState } from 'react'
import { Loading } from '@/kit/Loading'
import { useBack } from '@/kit/layers/useBack'
import { loadChunk, preloadChunk } from '@/shared/reading/loadChunk'

/**
 * Creates a lazy-loaded sheet. Its chunk is preloaded after the page has rendered, or loaded when the sheet is opened.
 *
 *     const FilterDrawer = lazySheet(() => import('./FilterDrawer').then(part => part.FilterDrawer))
 */
export function lazySheet<Props extends { visible?: boolean; onClose?: () => void }>(load: () => Promise<ComponentType<Props>>) {
  let Sheet: ComponentType<Props> | undefined
  const loadSheet = async () => {
    Sheet ??= await load()
    return Sheet
  }

  return function LazySheet(props: Props) {
    const { visible, onClose } = props
    const [wasOpened, setOpened] = useState(false)
    const [, redraw] = useReducer(count => count + 1, 0)
    if (visible && !wasOpened) setOpened(true)

    useEffect(() => {
      if (Sheet) return
      if (!visible) return preloadChunk(loadSheet)
      let isWanted = true
      void loadChunk(loadSheet, () => isWanted).then(found => isWanted && (found ? redraw() : onClose?.()))
      return () => {
        isWanted = false
      }
    }, [visible])

    useBack(!!visible && !Sheet, () => onClose?.())

    if (!wasOpened) return null
    return Sheet ? <Sheet {...props} /> : <Loading toast visible={visible} />
  }
}
