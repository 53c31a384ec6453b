import { isValidElement, type ReactElement, type ReactNode } from 'react'
import { AccessibilityInfo, ActivityIndicator, AppState, type StyleProp, View, type ViewStyle } from 'react-native'
import { isIOS } from '@/platform/flags'
import { Drawing } from './Drawing'
import { firstIcons } from './icons/firstIcons'
import { Overlay } from './layers/Overlay'
import { windowOverlays } from './layers/overlayStore'
import { createStyle, ThemeManager } from './style'
import { Text } from './Text'

export type ToastOptions = {
  content?: ReactNode
  /** In seconds; 0 keeps the toast open until it is closed. */
  duration?: number
  /** Called when the duration has passed. */
  onClose?: () => void
  /** Dims and blocks the page. */
  mask?: boolean
  numberOfLines?: number
  style?: StyleProp<ViewStyle>
}

/**
 * Short notices in the middle of the window. Each function returns a callback that closes its notice. A new notice replaces the
 * previous one, but a loading notice stays until it is closed.
 */
export const Toast = {
  info: toast(),
  success: toast('tick'),
  fail: toast('close'),
  loading: toast('loading'),
  /** Closes all open notices. A notice shown right afterwards stays. */
  hide() {
    for (const close of [...open.values()]) close()
  },
}

/** Closes the notice and the loading notice that are open. */
const open = new Map<'notice' | 'loading', () => void>()
const fadeTime = 300

function toast(icon?: keyof typeof firstIcons) {
  const place = icon === 'loading' ? 'loading' : 'notice'
  return (message?: string | ReactElement | ToastOptions, seconds?: number, onEnd?: () => void) => {
    const options = typeof message !== 'object' || isValidElement(message) ? { content: message } : message
    const { content, duration = seconds ?? 3, onClose = onEnd } = options
    const draw = (visible: boolean) => windowOverlays.put(<Notice {...options} icon={icon} visible={visible} />, place)
    const close = () => {
      if (open.get(place) !== close) return
      open.delete(place)
      draw(false)
      setTimeout(() => open.has(place) || windowOverlays.remove(place), fadeTime / 2)
    }
    open.set(place, close)
    draw(true)
    // Android announces live regions by itself; iOS needs an explicit announcement.
    if (isIOS && typeof content === 'string') AccessibilityInfo.announceForAccessibility(content)
    if (duration > 0) {
      whenInFront(() =>
        setTimeout(() => {
          onClose?.()
          close()
        }, duration * 1000),
      )
    }
    return close
  }
}

/** A notice about something that ends in the background waits for the user. */
function whenInFront(run: () => void) {
  if (AppState.currentState !== 'background') return run()
  const listener = AppState.addEventListener('change', () => {
    listener.remove()
    run()
  })
}

function Notice({
  icon,
  content,
  mask = false,
  numberOfLines = 2,
  style,
  visible,
}: ToastOptions & { icon?: keyof typeof firstIcons; visible: boolean }) {
  const size = Number(ThemeManager.get('toast_icon_size'))
  return (
    <Overlay
      visible={visible}
      portal={false}
      kind="notice"
      mask={mask}
      opacity={0.7}
      duration={fadeTime}
      offset={!mask && icon !== 'loading' && styles.letThrough}
      style={styles.center}
    >
      <View
        style={[styles.container, icon ? styles.withIcon : styles.withText, style]}
        role="alert"
        accessibilityLiveRegion="polite"
      >
        {icon === 'loading' ? (
          <ActivityIndicator color="#fff" size={size} style={styles.icon} />
        ) : (
          icon && <Drawing shapes={firstIcons[icon]} size={size} color="#fff" style={styles.icon} />
        )}
        <Text style={styles.message} numberOfLines={numberOfLines} testID="toast-message">
          {content}
        </Text>
      </View>
    </Overlay>
  )
}

const styles = createStyle({
  /** Only masked toasts and loading toasts block the page. */
  letThrough: { pointerEvents: 'none' },
  center: { alignItems: 'center', justifyContent: 'center' },
  container: {
    pointerEvents: 'none',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: '$toast_min_width',
    maxWidth: '$toast_max_width',
    minHeight: '$toast_min_height',
    borderRadius: '$toast_border_radius',
    backgroundColor: 'rgba(0, 0, 0, .7)',
  },
  withText: { paddingVertical: 8, paddingHorizontal: 12 },
  withIcon: { padding: 24 },
  icon: { marginBottom: '$toast_icon_gap' },
  message: {
    color: '$white',
    fontSize: '$toast_text_font_size',
    lineHeight: '$toast_text_line_height',
    textAlign: 'center',
  },
})
