import { type ReactNode, use, useEffect, useLayoutEffect, useState } from 'react'
import { Dimensions, type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { boxNone } from '@/kit/boxNone'
import { KeyboardSpace } from '@/kit/KeyboardSpace'
import { Motion } from '@/kit/Motion'
import { Pressable } from '@/kit/Pressable'
import { ignoreStaleTaps } from '@/kit/quickTaps'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { useReducedMotion } from '@/kit/useReducedMotion'
import { DialogFocus } from './DialogFocus'
import { LayerBoundary } from './LayerBoundary'
import { PageShown } from './PageLayers'
import { Portal } from './Portal'

export type Entrance = 'fadeIn' | 'fadeInLeft' | 'fadeInRight' | 'fadeInUp' | 'slideInUp'

export type OverlayProps = {
  visible?: boolean
  /** Accessible name. */
  label?: string
  /** A dialog traps the focus; a notice is only announced. */
  kind?: 'dialog' | 'notice'
  /** For questions: stray taps cannot answer them. */
  mustRead?: boolean
  /** `false` does not dim the page, but still blocks it. */
  mask?: boolean
  opacity?: number
  height?: DimensionValue
  /** Style of the whole layer, including the mask. */
  offset?: StyleProp<ViewStyle>
  /** Animation with which the content enters and leaves. */
  animation?: Entrance
  /** In milliseconds. Leaving takes half as long. */
  duration?: number
  /** `false` renders the overlay in place instead of above the page. */
  portal?: boolean
  /** `false` disables the back button while the overlay is shown. */
  allowGoBack?: boolean
  /** Called for a press outside the content. */
  onPress?: () => void
  /** Called for Escape and the back button. Defaults to `onPress`. */
  onDismiss?: () => void
  testID?: string
  /** Style of the container around the content. Its `backgroundColor` applies to the mask. */
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof overlayStyles>
  children?: ReactNode
}

/** The layer above the page that dialogs, sheets and toasts render in, with an optional mask. */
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
  mustRead,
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
    ignoreStaleTaps({ mustRead: mustRead && visible })
    // Also covers unmounting without closing.
    return () => void (visible && ignoreStaleTaps())
  }, [isDialog, visible])
  const styles = overrideStyles(overlayStyles, props.styles)
  const { backgroundColor, ...style } = StyleSheet.flatten(props.style) ?? {}
  const maskStyle = { backgroundColor: backgroundColor ?? `rgba(0, 0, 0, ${opacity})` }
  const motion = isCalm ? undefined : { ...entranceOffsets[animation](), fades: animation !== 'slideInUp' }
  const dismiss = props.onDismiss ?? props.onPress
  const frame = { testID: props.testID, style: [styles.wrapper, { height }, props.offset, !isPageShown && styles.hidden] }
  const content = (
    <>
      <Motion {...{ visible, duration }} style={[StyleSheet.absoluteFill, mask && maskStyle]}>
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
        <Motion {...{ visible, duration, ...motion }} testID="overlay" style={[styles.container, style, boxNone]}>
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

/** The offset from which the content enters. */
const entranceOffsets: Record<Entrance, () => { x?: number; y?: number }> = {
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
