import { type ReactNode, use, useEffect, useLayoutEffect, useState } from 'react'
import { Dimensions, type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { KeyboardSpace } from '@/kit/KeyboardSpace'
import { letThrough } from '@/kit/letThrough'
import { Motion } from '@/kit/Motion'
import { Pressable } from '@/kit/Pressable'
import { noteChange } from '@/kit/quickTaps'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { useReducedMotion } from '@/kit/useReducedMotion'
import { DialogFocus } from './DialogFocus'
import { LayerBoundary } from './LayerBoundary'
import { PageShown } from './PageLayers'
import { Portal } from './Portal'

export type Entrance = 'fadeIn' | 'fadeInLeft' | 'fadeInRight' | 'fadeInUp' | 'slideInUp'

export type OverlayProps = {
  visible?: boolean
  /** Its name for screen readers. */
  label?: string
  /** A dialog holds the focus; a notice is only read out. */
  kind?: 'dialog' | 'notice'
  /** Without a mask the page shows through, but still takes no presses. */
  mask?: boolean
  opacity?: number
  height?: DimensionValue
  /** Over the whole layer: where it begins. */
  offset?: StyleProp<ViewStyle>
  /** How the content comes in; it leaves the same way. */
  animation?: Entrance
  /** In milliseconds. It leaves twice as fast. */
  duration?: number
  /** Drawn above the page; false: where it stands. */
  portal?: boolean
  /** false: the phone's back key does nothing while this shows. */
  allowGoBack?: boolean
  /** A press beside the content. */
  onPress?: () => void
  /** Escape or the phone's back key. Without it they do what a press beside the content does. */
  onDismiss?: () => void
  testID?: string
  /** Of the layer that holds the content. Its background colours the mask. */
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof overlayStyles>
  children?: ReactNode
}

/** The dimmed layer over the window on which everything that floats is drawn. */
export function Overlay({ visible = false, portal = true, duration = 500, ...props }: OverlayProps) {
  const [isShown, setShown] = useState(visible)
  if (visible && !isShown) setShown(true)
  const isCalm = useReducedMotion()
  useEffect(() => {
    if (visible) return
    const leaving = setTimeout(() => setShown(false), duration / 2)
    return () => clearTimeout(leaving)
  }, [visible, duration])

  if (!isShown) return null
  const layer = <Layer {...props} visible={visible} duration={duration} isCalm={isCalm} />
  return portal ? <Portal>{layer}</Portal> : layer
}

type LayerProps = Omit<OverlayProps, 'visible' | 'duration'> & { visible: boolean; duration: number; isCalm: boolean }

function Layer({
  visible,
  duration,
  isCalm,
  kind = 'dialog',
  animation = 'fadeIn',
  mask = true,
  opacity = 0.8,
  height = '100%',
  ...props
}: LayerProps) {
  const isPageShown = use(PageShown)
  const isDialog = kind === 'dialog'
  useLayoutEffect(() => {
    if (!isDialog) return
    noteChange()
    // It may also go without having been closed.
    return () => void (visible && noteChange())
  }, [isDialog, visible])
  const styles = overrideStyles(overlayStyles, props.styles)
  const { backgroundColor, ...style } = StyleSheet.flatten(props.style) ?? {}
  const shade = { backgroundColor: backgroundColor ?? `rgba(0, 0, 0, ${opacity})` }
  const motion = isCalm ? undefined : { ...starts[animation](), fades: animation !== 'slideInUp' }
  const dismiss = props.onDismiss ?? props.onPress
  const frame = { testID: props.testID, style: [styles.wrapper, { height }, props.offset, !isPageShown && styles.hidden] }
  const content = (
    <>
      <Motion {...{ visible, duration }} style={[StyleSheet.absoluteFill, mask && shade]}>
        <Pressable
          testID="overlay-mask"
          style={StyleSheet.absoluteFill}
          pressedStyle={null}
          accessible={false}
          aria-hidden
          tabIndex={-1}
          role="none"
          onPress={visible ? props.onPress : undefined}
        />
      </Motion>
      <KeyboardSpace whileTyping={!isDialog}>
        <Motion {...{ visible, duration, ...motion }} testID="overlay" style={[styles.container, style, letThrough]}>
          <LayerBoundary onClose={dismiss}>{props.children}</LayerBoundary>
        </Motion>
      </KeyboardSpace>
    </>
  )
  return isDialog ? (
    <DialogFocus
      {...frame}
      isOpen={visible && isPageShown}
      label={props.label}
      onDismiss={props.allowGoBack === false ? ignore : dismiss}
    >
      {content}
    </DialogFocus>
  ) : (
    <View {...frame}>{content}</View>
  )
}

/** Where the content begins its way in. */
const starts: Record<Entrance, () => { x?: number; y?: number }> = {
  fadeIn: () => ({}),
  fadeInLeft: () => ({ x: -Dimensions.get('window').width }),
  fadeInRight: () => ({ x: Dimensions.get('window').width }),
  fadeInUp: () => ({ y: Dimensions.get('window').height }),
  slideInUp: () => ({ y: Dimensions.get('window').height }),
}

const ignore = () => {}

const overlayStyles = createStyle({
  wrapper: { position: 'absolute', top: 0, left: 0, width: '100%', zIndex: 30, overflow: 'hidden' },
  container: { flex: 1 },
  hidden: { display: 'none' },
})
