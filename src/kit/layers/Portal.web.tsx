import { createContext, type ReactNode, type SyntheticEvent, use, useState } from 'react'
import { createPortal } from 'react-dom'
import { StyleSheet, View } from 'react-native'
import { VirtualizedListContextResetter } from 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext'
import { Box } from '@/kit/Box'
import { boxNone } from '@/kit/boxNone'
import { rowTouchProps } from '@/kit/openRow'
import { OverlayList, windowOverlays } from './overlayStore'

/** Renders its children above everything else in the nearest `Portal.Host`. */
export function Portal({ children }: { children?: ReactNode }) {
  const surface = use(Surface)
  if (!surface) return null
  return createPortal(
    <View {...stopBubbling} style={styles.content}>
      <VirtualizedListContextResetter>{children}</VirtualizedListContextResetter>
    </View>,
    surface,
  )
}

/** The outermost host also renders the overlays that belong to no page. */
Portal.Host = function PortalHost({ children }: { children?: ReactNode }) {
  const isInner = use(Surface) !== null
  const [surface, setSurface] = useState<Element | null>(null)
  return (
    <Surface value={surface}>
      <Box style={styles.host} {...(!isInner && rowTouchProps())}>
        {children}
        <View ref={view => setSurface(view as Element | null)} style={[StyleSheet.absoluteFill, boxNone]} />
        {!isInner && <OverlayList store={windowOverlays} />}
      </Box>
    </Surface>
  )
}

const Surface = createContext<Element | null>(null)

/** React events bubble through portals. Without this, a press in a sheet would also press the card that contains the sheet. */
const stop = (event: SyntheticEvent) => event.stopPropagation()
const stopBubbling = { onClick: stop, onKeyDown: stop }

const styles = StyleSheet.create({ host: { flex: 1 }, content: { display: 'contents' } })
