import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { type Entrance, Overlay } from './layers/Overlay'
import { createStyle, overrideStyles, type StyleOverrides } from './style'

type DrawerProps = {
  visible?: boolean
  position?: 'left' | 'right'
  /** Opacity of the mask over the page. */
  opacity?: number
  /** Content of the panel. */
  sidebar?: ReactNode
  sidebarStyle?: StyleProp<ViewStyle>
  maskStyle?: StyleProp<ViewStyle>
  animation?: Entrance
  /** Accessible name. */
  label?: string
  /** Called to request closing: the parent has to clear `visible`. */
  onClose?: (visible: false) => void
  styles?: StyleOverrides<typeof drawerStyles>
  /** Content below the panel. */
  children?: ReactNode
}

/** A panel that slides in from one side. */
export function Drawer({ position = 'left', opacity = 0.4, ...props }: DrawerProps) {
  const styles = overrideStyles(drawerStyles, props.styles)
  const isRight = position === 'right'
  return (
    <>
      {props.children}
      <Overlay
        visible={props.visible}
        label={props.label}
        opacity={opacity}
        animation={props.animation ?? (isRight ? 'fadeInRight' : 'fadeInLeft')}
        style={[styles.flexRow, props.maskStyle]}
        onPress={() => props.onClose?.(false)}
      >
        <View style={[styles.drawerWrap, isRight && styles.positionRightStyle, props.sidebarStyle]}>{props.sidebar}</View>
      </Overlay>
    </>
  )
}

const drawerStyles = createStyle({
  flexRow: { flexDirection: 'row' },
  drawerWrap: {
    width: '$drawer_sidebar_default_width',
    height: '$drawer_sidebar_default_height',
    backgroundColor: '$drawer_sidebar_background_color',
  },
  positionRightStyle: { position: 'absolute', right: 0 },
})
