import { createContext, type ReactNode, use, useId, useLayoutEffect, useState } from 'react'
import { View } from 'react-native'
import { countContexts, withContexts } from '@/kit/createContext'
import { tellTouch } from '@/kit/openRow'
import { createStyle } from '@/kit/style'
import { createShelf, type Shelf, Shown, windowShelf } from './shelf'

/** Draws its children above everything else in the nearest host, instead of where it stands. */
export function Portal({ children }: { children?: ReactNode }) {
  // The compiler does not see that contexts are read here, and would keep what they held at first.
  'use no memo'
  const shelf = use(HostContext)
  const key = useId()
  const [count] = useState(countContexts)
  const content = withContexts(children, count)
  useLayoutEffect(() => void shelf?.put(content, key))
  useLayoutEffect(() => () => shelf?.remove(key), [shelf, key])
  return null
}

/** The outermost host also shows what belongs to no page. */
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
/** The keys of a host's dialogs, the topmost last: screen readers leave alone what lies under it. */
export const OpenDialogs = createContext<Dialogs>({ dialogs: [], setDialogs: () => {} })
const HostContext = createContext<Shelf | null>(null)

const styles = createStyle({ host: { flex: 1 } })
