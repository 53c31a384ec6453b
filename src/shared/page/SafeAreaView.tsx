import type { Ref } from 'react'
import { View, type ViewProps } from 'react-native'
import { createStyle } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'

export type SafeAreaViewProps = ViewProps & {
  ref?: Ref<View>
  /** Edges that respect the safe area. */
  forceInset?: { top?: 'always' | 'never'; bottom?: 'always' | 'never' }
  /** False fills the area behind the bottom edge with `bottomColor` or the page's background. */
  noBottom?: boolean
  bottomColor?: string
}

/** A full-size view that keeps its content inside the safe area. */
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
    backgroundColor: '$colorBackground',
  },
})
