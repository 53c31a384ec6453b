import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Dimensions, type DimensionValue, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { isNative } from '@/platform/flags'
import { DialogFocus } from './DialogFocus'
import { Portal } from './Portal'
import { Pressable } from './Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { useReducedMotion } from './useReducedMotion'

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
  /** How the content comes in; it leaves the same way. null: at once. */
  animation?: Entrance | null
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

export const overlayDuration = 500

/** The dimmed layer over the window on which everything that floats is drawn. */
export function Overlay({
  visible = false,
  portal = true,
  duration = overlayDuration,
  animation = 'fadeIn',
  ...props
}: OverlayProps) {
  const [isShown, setShown] = useState(visible)
  if (visible && !isShown) setShown(true)
  const [progress] = useState(() => new Animated.Value(0))

  useEffect(() => {
    const time = animation === null ? 0 : visible ? duration : duration / 2
    const easing = Easing.out(Easing.cubic)
    const run = Animated.timing(progress, { toValue: visible ? 1 : 0, duration: time, easing, useNativeDriver: isNative })
    run.start()
    const hide = visible ? undefined : setTimeout(() => setShown(false), time)
    return () => {
      run.stop()
      clearTimeout(hide)
    }
  }, [visible, duration, animation, progress])

  if (!isShown) return null
  const layer = <Layer {...props} visible={visible} animation={animation} progress={progress} />
  return portal ? <Portal>{layer}</Portal> : layer
}

function Layer(props: OverlayProps & { progress: Animated.Value }) {
  const { visible = false, progress, animation, mask = true, opacity = 0.8, height = '100%', kind = 'dialog', children } = props
  const styles = overrideStyles(overlayStyles, props.styles)
  const { backgroundColor = `rgba(0, 0, 0, ${opacity})`, ...style } = StyleSheet.flatten(props.style) ?? {}
  const isMotionReduced = useReducedMotion()
  const from = isMotionReduced || !animation ? {} : starts[animation]()
  const move = (start = 0) => progress.interpolate({ inputRange: [0, 1], outputRange: [start, 0] })
  const dismiss = props.onDismiss ?? props.onPress
  const content = (
    <Animated.View
      testID="overlay"
      style={[
        styles.container,
        style,
        {
          pointerEvents: 'box-none',
          opacity: animation === 'slideInUp' && !isMotionReduced ? 1 : progress,
          transform: [{ translateX: move(from.x) }, { translateY: move(from.y) }],
        },
      ]}
    >
      {children}
    </Animated.View>
  )
  return (
    <View style={[styles.wrapper, { height, pointerEvents: visible ? 'auto' : 'none' }, props.offset]} testID={props.testID}>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: progress }, mask && { backgroundColor }]}>
        <Pressable
          testID="overlay-mask"
          style={StyleSheet.absoluteFill}
          pressedStyle={null}
          accessible={false}
          aria-hidden
          tabIndex={-1}
          role="none"
          onPress={props.onPress}
        />
      </Animated.View>
      {kind === 'notice' ? (
        content
      ) : (
        <DialogFocus isOpen={visible} label={props.label} onDismiss={props.allowGoBack === false ? ignore : dismiss}>
          {content}
        </DialogFocus>
      )}
    </View>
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
})
