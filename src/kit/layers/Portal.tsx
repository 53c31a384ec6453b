import { createContext, type ReactNode, use, useId, useLayoutEffect, useState } from 'react'
import { View } from 'react-native'
import { countContexts, withContexts } from '@/kit/createContext'
import { rowTouchProps } from '@/kit/openRow'
import { recordTouch } from '@/kit/quickTaps'
import { createStyle } from '@/kit/style'
import { createOverlayStore, OverlayList, type OverlayStore, windowOverlays } from './overlayStore'

/** Renders its children above everything else in the nearest `Portal.Host`. */
export function Portal({ children }: { children?: ReactNode }) {
  // The React Compiler does not see that `withContexts` reads contexts, and would cache their first values.
  'use no memo'
  const store = use(HostContext)
  const key = useId()
  const [count] = useState(countContexts)
  const content = withContexts(children, count)
  useLayoutEffect(() => void store?.put(content, key))
  useLayoutEffect(() => () => store?.remove(key), [store, key])
  return null
}

/** The outermost host also renders the overlays that belong to no page. */
Portal.Host = function PortalHost({ children }: { children?: ReactNode }) {
  const isInner = use(HostContext) !== null
  const [store] = useState(createOverlayStore)
  const [dialogs, setDialogs] = useState<readonly string[]>([])
  return (
    <HostContext value={store}>
      <View style={styles.host} {...(!isInner && { ...rowTouchProps(), onTouchEnd: recordTouch })}>
        {/* Otherwise React Native moves all native views of the pages whenever a dialog opens or closes. */}
        <View
          collapsable={false}
          style={styles.host}
          importantForAccessibility={dialogs.length > 0 ? 'no-hide-descendants' : 'auto'}
        >
          {children}
        </View>
        <OpenDialogs value={{ dialogs, setDialogs }}>
          <OverlayList store={store} />
          {!isInner && <OverlayList store={windowOverlays} />}
        </OpenDialogs>
      </View>
    </HostContext>
  )
}

type Dialogs = { dialogs: readonly string[]; setDialogs: (change: (dialogs: readonly string[]) => readonly string[]) => void }
/** The keys of a host's open dialogs, the topmost last. Screen readers ignore everything below that one. */
export const OpenDialogs = createContext<Dialogs>({ dialogs: [], setDialogs: () => {} })
const HostContext = createContext<OverlayStore | null>(null)

const styles = createStyle({ host: { flex: 1 } })
