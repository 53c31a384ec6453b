import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Drawing } from './Drawing'
import { firstIcons } from './icons/firstIcons'
import { useKitLocale } from './kitLocale'
import { Overlay } from './layers/Overlay'
import { Spin } from './Spin'
import { createStyle, ThemeManager } from './style'
import { Text } from './Text'

type LoadingProps = {
  /** A box in the middle of the window that covers the page while `visible`. */
  toast?: boolean
  visible?: boolean
  text?: string
  /** Side of the ring. */
  size?: number
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** A turning ring: where it stands, or as a busy box over the page. */
export function Loading({ toast, visible, text, size = 36, style, testID }: LoadingProps) {
  const words = useKitLocale('Loading')
  const ring = (
    <View
      style={[toast ? styles.toast : styles.wrapper, style]}
      role="progressbar"
      aria-label={text || words.label}
      testID={testID}
    >
      <Spin>
        <Drawing shapes={firstIcons.loading} size={size} color={['#E5E5E5', String(ThemeManager.get('color_primary'))]} />
      </Spin>
      {!!text && (
        <Text style={[styles.text, toast && styles.toastText]} numberOfLines={2}>
          {text}
        </Text>
      )}
    </View>
  )
  if (!toast) return ring
  return (
    <Overlay visible={visible} kind="notice" mask={false} style={styles.center} testID="loading-overlay">
      {ring}
    </Overlay>
  )
}

const styles = createStyle({
  wrapper: { alignItems: 'center', justifyContent: 'center', margin: 'auto' },
  center: { alignItems: 'center', justifyContent: 'center' },
  toast: {
    width: 90,
    height: 90,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: 'rgba(0, 0, 0, .7)',
  },
  text: { marginTop: 8, paddingHorizontal: 4, fontSize: 12, lineHeight: 16, textAlign: 'center', color: '#9E9E9E' },
  toastText: { color: '#fff' },
})
