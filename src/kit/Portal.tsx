import {
  createContext,
  Fragment,
  type ReactNode,
  use,
  useEffect,
  useId,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react'
import { View } from 'react-native'
import { createStyle } from './style'

/** Draws its children above everything else in the nearest host, instead of where it stands. */
export function Portal({ children }: { children?: ReactNode }) {
  const layer = use(LayerContext) ?? rootLayer
  const key = useId()
  useLayoutEffect(() => layer.put(key, children), [layer, key, children])
  useEffect(() => () => layer.remove(key), [layer, key])
  return null
}

/** The outermost host also shows what `Portal.add` puts up. */
Portal.Host = function PortalHost({ children }: { children?: ReactNode }) {
  const isInner = use(LayerContext) !== null
  const [layer] = useState(() => (isInner ? createLayer() : rootLayer))
  const elements = useSyncExternalStore(layer.subscribe, layer.elements, layer.elements)
  return (
    <LayerContext value={layer}>
      <View style={styles.host}>
        {children}
        {elements.map(([key, element]) => (
          <Fragment key={key}>{element}</Fragment>
        ))}
      </View>
    </LayerContext>
  )
}

/** Puts an element above the whole app, or in the place of the one that has this key. */
Portal.add = (element: ReactNode, key = `added-${++count}`) => {
  rootLayer.put(key, element)
  return key
}

Portal.remove = (key: string) => rootLayer.remove(key)

type Entry = readonly [key: string, element: ReactNode]

/** What lies above one host's children, in the order of its arrival. */
function createLayer() {
  let entries: readonly Entry[] = []
  const listeners = new Set<() => void>()
  const change = (next: readonly Entry[]) => {
    entries = next
    for (const listener of listeners) listener()
  }
  return {
    elements: () => entries,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
    put(key: string, element: ReactNode) {
      const isThere = entries.some(([name]) => name === key)
      change(isThere ? entries.map(entry => (entry[0] === key ? [key, element] : entry)) : [...entries, [key, element]])
    },
    remove(key: string) {
      if (entries.some(([name]) => name === key)) change(entries.filter(([name]) => name !== key))
    },
  }
}

let count = 0
const rootLayer = createLayer()
const LayerContext = createContext<ReturnType<typeof createLayer> | null>(null)

const styles = createStyle({ host: { flex: 1 } })
