import { type ComponentType, useEffect, useReducer, useState } from 'react'
import { Loading } from '@/kit/Loading'
import { useBack } from '@/kit/layers/useBack'
import { loadPart, loadSoon } from '@/shared/reading/loadPart'

/**
 * Creates a lazy-loaded sheet: `const FilterDrawer = lateSheet(() => import('./FilterDrawer').then(part =>
 * part.FilterDrawer))`. Its chunk is preloaded after the page has rendered, or loaded when the sheet is opened.
 */
export function lateSheet<Props extends { visible?: boolean; onClose?: () => void }>(load: () => Promise<ComponentType<Props>>) {
  let Sheet: ComponentType<Props> | undefined
  const loadSheet = async () => {
    Sheet ??= await load()
    return Sheet
  }

  return function LateSheet(props: Props) {
    const { visible, onClose } = props
    const [wasOpened, setOpened] = useState(false)
    const [, redraw] = useReducer(count => count + 1, 0)
    if (visible && !wasOpened) setOpened(true)

    useEffect(() => {
      if (Sheet) return
      if (!visible) return loadSoon(loadSheet)
      let isWanted = true
      void loadPart(loadSheet, () => isWanted).then(found => isWanted && (found ? redraw() : onClose?.()))
      return () => {
        isWanted = false
      }
    }, [visible])

    useBack(!!visible && !Sheet, () => onClose?.())

    if (!wasOpened) return null
    return Sheet ? <Sheet {...props} /> : <Loading toast visible={visible} />
  }
}
