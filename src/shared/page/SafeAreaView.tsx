import type { Ref } from 'react'
import { View, type ViewProps } from 'react-native'
import { createStyle } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'

export type SafeAreaViewProps = ViewProps & {
  ref?: Ref<View>
  /** Which edges keep clear of the phone's own bars. */
  forceInset?: { top?: 'always' | 'never'; bottom?: 'always' | 'never' }
  /** False paints what lies behind the bottom edge, in `bottomColor` or the page's background. */
  noBottom?: boolean
  bottomColor?: string
}

/** A view that fills its place and keeps its content clear of the phone's own bars. */
export function SafeAreaView({ forceInset, style, noBottom = true, bottomColor, children, ...props }: SafeAreaViewProps) {
  const insets = useInsets()
  const { top = 'never', bottom = 'always' } = forceInset ?? {}
  const padding = {
    paddingTop: top === 'never' ? 0 : insets.top,
    paddingBottom: bottom === 'never' ? 0 : insets.bottom,
  }
  return (
    <View {...props} style={[styles.page, style, padding]}>
      {!noBottom && <View style={[styles.backdrop, !!bottomColor && { backgroundColor: bottomColor }]} />}
      {children}
    </View>
  )
}

const styles = createStyle({
  page: { flex: 1, backgroundColor: '$colorBackground' },
  backdrop: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 100,
    zIndex: -1000,
    backgroundColor: '$colorBackground',
  },
})
