import { type ComponentType, useEffect, useReducer, useState } from 'react'
import { Loading } from '@/kit/Loading'
import { useBack } from '@/kit/layers/useBack'
import { loadPart, loadSoon } from '@/shared/reading/loadPart'

/**
 * A sheet that its page does not wait for: `const FilterDrawer = lateSheet(() => import('./FilterDrawer').then(part => part.FilterDrawer))`.
 * Its code comes once the page stands, or when somebody opens it before that.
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
