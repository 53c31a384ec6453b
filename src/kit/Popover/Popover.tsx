import {
  Children,
  cloneElement,
  Fragment,
  isValidElement,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useRef,
  useState,
} from 'react'
import { ScrollView, type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { type Entrance, Overlay } from '@/kit/layers/Overlay'
import { Pressable } from '@/kit/Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { useSyncedState } from '@/kit/useSyncedState'
import { PopoverItem } from './PopoverItem'
import { type Frame, fittingPlacement, type Placement, placeBox } from './popoverPlacement'

type Props = {
  ref?: Ref<{ open: () => void; close: () => void }>
  /** The anchor. Pressing it opens and closes the popover. */
  children?: ReactNode
  /** Accessible name, for an anchor without text. */
  label?: string
  /** The content. Pressing one of its elements closes the popover before `onPress` runs. */
  overlay?: ReactNode
  placement?: Placement
  /** `false`: only a press outside closes the popover. */
  closable?: boolean
  visible?: boolean
  /** Dims the page behind. */
  mask?: boolean
  opacity?: number
  maskStyle?: StyleProp<ViewStyle>
  animation?: Entrance
  overlayStyle?: StyleProp<ViewStyle>
  /** Height of the scroll view in the popover. */
  scrollHeight?: number
  scrollViewStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** A small box next to its anchor, for an explanation or a short menu. */
export function Popover({
  ref,
  children,
  label,
  overlay,
  placement = 'bottom',
  closable = true,
  visible = false,
  ...props
}: Props) {
  const [isOpen, setOpen] = useSyncedState(visible)
  const [anchor, setAnchor] = useState<Frame>()
  const [box, setBox] = useState<{ width: number; height: number }>()
  const window = useWindowDimensions()
  const view = useRef<View>(null)
  const overlayOrigin = useRef<View>(null)
  const styles = overrideStyles(sheet, props.styles)

  const closeFromInside = () => closable && setOpen(false)
  useImperativeHandle(ref, () => ({ open: () => setOpen(true), close: closeFromInside }))

  /** On wide screens, the app does not begin at the left edge of the window. */
  const measure = () =>
    overlayOrigin.current?.measureInWindow(left =>
      view.current?.measureInWindow((x, y, width, height) => {
        if (width) setAnchor({ x: x - left, y, width, height })
      }),
    )
  const items = Children.toArray(unwrapFragment(overlay))
  const place = anchor && box && placeBox(fittingPlacement(placement, anchor, box, window), anchor, box, window)

  return (
    <View style={props.style}>
      <Pressable ref={view} label={label} aria-expanded={isOpen} style={styles.anchor} onPress={() => setOpen(!isOpen)}>
        {children}
      </Pressable>
      <Overlay
        visible={isOpen}
        label={label}
        mask={props.mask ?? false}
        opacity={props.opacity}
        animation={props.animation}
        duration={200}
        style={props.maskStyle}
        onPress={() => setOpen(false)}
      >
        <View ref={overlayOrigin} collapsable={false} style={styles.corner} />
        <Pressable
          accessible={false}
          role="none"
          tabIndex={-1}
          pressedStyle={null}
          onPress={closeFromInside}
          onLayout={({ nativeEvent: { layout } }) => {
            setBox({ width: layout.width, height: layout.height })
            measure()
          }}
          style={[styles.box, { left: place?.left ?? 0, top: place?.top ?? 0, opacity: place ? 1 : 0 }, props.overlayStyle]}
        >
          <View style={[styles.triangleStyle, place?.arrow]} />
          <ScrollView
            role={items.some(item => isValidElement(item) && item.type === PopoverItem) ? 'menu' : undefined}
            style={{ height: props.scrollHeight, flexGrow: 0 }}
            contentContainerStyle={props.scrollViewStyle}
          >
            {items.map(item =>
              isValidElement<{ onPress?: (...event: unknown[]) => void }>(item)
                ? cloneElement(item, {
                    onPress: (...event: unknown[]) => {
                      closeFromInside()
                      item.props.onPress?.(...event)
                    },
                  })
                : item,
            )}
          </ScrollView>
        </Pressable>
      </Overlay>
    </View>
  )
}

Popover.Item = PopoverItem

/** Unwraps a fragment, so that each of its children becomes an item. */
const unwrapFragment = (content: ReactNode) =>
  isValidElement<{ children?: ReactNode }>(content) && content.type === Fragment ? content.props.children : content

const sheet = createStyle({
  anchor: { alignSelf: 'flex-start' },
  corner: { position: 'absolute', top: 0, left: 0 },
  box: {
    position: 'absolute',
    maxWidth: '100%',
    backgroundColor: '$fill_base',
    borderRadius: '$radius_common',
    boxShadow: '0 3px 14px rgba(0, 0, 0, 0.16)',
  },
  triangleStyle: {
    position: 'absolute',
    width: 8,
    height: 8,
    backgroundColor: '$fill_base',
    transform: [{ rotate: '45deg' }],
  },
})
