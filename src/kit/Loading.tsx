import { Overlay, type OverlayProps } from './layers/Overlay'
import { Spinner, type SpinnerProps } from './Spinner'
import { createStyle } from './style'

type LoadingProps = Omit<SpinnerProps, 'textStyle'> & {
  /** Shows the spinner in a centred overlay that blocks the page while `visible`. */
  toast?: boolean
  visible?: boolean
  /** Position of the overlay, if it must not block the whole page. */
  offset?: OverlayProps['offset']
}

/** A spinner, either inline or as an overlay that blocks the page. */
export function Loading({ toast, visible, offset, style, ...props }: LoadingProps) {
  if (!toast) return <Spinner style={style} {...props} />
  return (
    <Overlay visible={visible} kind="notice" mask={false} offset={offset} style={styles.center} testID="loading-overlay">
      <Spinner style={[styles.toast, style]} textStyle={styles.toastText} {...props} />
    </Overlay>
  )
}

const styles = createStyle({
  center: { alignItems: 'center', justifyContent: 'center' },
  toast: { width: 90, height: 90, margin: 0, borderRadius: 4, backgroundColor: 'rgba(0, 0, 0, .7)' },
  toastText: { color: '$white' },
})
