import { createContext, type ReactNode, use, useId, useLayoutEffect, useState } from 'react'
import { View } from 'react-native'
import { countContexts, withContexts } from '@/kit/createContext'
import { tellTouch } from '@/kit/openRow'
import { createStyle } from '@/kit/style'
import { createShelf, type Shelf, Shown, windowShelf } from './shelf'

/** Renders its children above everything else in the nearest `Portal.Host`. */
export function Portal({ children }: { children?: ReactNode }) {
  // The React Compiler does not see that `withContexts` reads contexts, and would cache their first values.
  'use no memo'
  const shelf = use(HostContext)
  const key = useId()
  const [count] = useState(countContexts)
  const content = withContexts(children, count)
  useLayoutEffect(() => void shelf?.put(content, key))
  useLayoutEffect(() => () => shelf?.remove(key), [shelf, key])
  return null
}

/** The outermost host also renders the overlays that belong to no page. */
Portal.Host = function PortalHost({ children }: { children?: ReactNode }) {
  const isInner = use(HostContext) !== null
  const [shelf] = useState(createShelf)
  const [dialogs, setDialogs] = useState<readonly string[]>([])
  return (
    <HostContext value={shelf}>
      <View style={styles.host} {...(!isInner && tellTouch())}>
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
/** The keys of a host's open dialogs, the topmost last. Screen readers ignore everything below that one. */
export const OpenDialogs = createContext<Dialogs>({ dialogs: [], setDialogs: () => {} })
const HostContext = createContext<Shelf | null>(null)

const styles = createStyle({ host: { flex: 1 } })
