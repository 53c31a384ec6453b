import * as lists from '@react-native/virtualized-lists'
import {
  Component,
  type ComponentType,
  type Context,
  createContext,
  type ReactNode,
  use,
  useId,
  useLayoutEffect,
  useState,
} from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { createShelf, type Shelf, Shown, windowShelf } from './shelf'

/** Draws its children above everything else in the nearest host, instead of where it stands. */
export class Portal extends Component<{ children?: ReactNode }> {
  static Host = PortalHost

  override render() {
    return <Carrier contexts={contextsAround(this)}>{this.props.children}</Carrier>
  }
}

/** The outermost host also shows what belongs to no page. */
function PortalHost({ children }: { children?: ReactNode }) {
  const isInner = use(HostContext) !== null
  const [shelf] = useState(createShelf)
  const [dialogs, setDialogs] = useState<readonly string[]>([])
  return (
    <HostContext value={shelf}>
      <View style={styles.host}>
        <View style={styles.host} importantForAccessibility={dialogs.length > 0 ? 'no-hide-descendants' : 'auto'}>
          {children}
        </View>
        <OpenDialogs value={{ dialogs, setDialogs }}>
          <Shown shelf={shelf} />
          {!isInner && <Shown shelf={windowShelf} />}
        </OpenDialogs>
      </View>
    </HostContext>
  )
}

type Dialogs = { dialogs: readonly string[]; setDialogs: (change: (dialogs: readonly string[]) => readonly string[]) => void }
/** The keys of a host's dialogs, the topmost last: screen readers leave alone what lies under it. */
export const OpenDialogs = createContext<Dialogs>({ dialogs: [], setDialogs: () => {} })
const HostContext = createContext<Shelf | null>(null)

/** A list in a sheet scrolls by itself, also where the sheet belongs to a row of another list. */
type Lists = { default: { VirtualizedListContextResetter: ComponentType<{ children?: ReactNode }> } }
const { VirtualizedListContextResetter } = (lists as unknown as Lists).default

/** React Native can draw nothing elsewhere than where it stands: the host draws it, in the contexts of its own place. */
function Carrier({ contexts, children }: { contexts: Context<unknown>[]; children?: ReactNode }) {
  const shelf = use(HostContext)
  const key = useId()
  let content = <VirtualizedListContextResetter>{children}</VirtualizedListContextResetter>
  for (const Around of contexts) content = <Around value={use(Around)}>{content}</Around>
  useLayoutEffect(() => void shelf?.put(content, key))
  useLayoutEffect(() => () => shelf?.remove(key), [shelf, key])
  return null
}

type Fiber = { tag: number; type: Context<unknown>; return: Fiber | null }
/** What React calls a context's provider among its own records. */
const PROVIDER = 10

/** The contexts between a component and its host, the nearest first. */
function contextsAround(component: Component) {
  const found = new Set<Context<unknown>>()
  let fiber = (component as Component & { _reactInternals: Fiber })._reactInternals.return
  for (; fiber && fiber.type !== (HostContext as unknown); fiber = fiber.return) {
    if (fiber.tag === PROVIDER) found.add(fiber.type)
  }
  return [...found]
}

const styles = createStyle({ host: { flex: 1 } })
