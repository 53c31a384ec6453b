import { type ReactNode, useEffect, useRef } from 'react'
import type { StyleProp, View, ViewStyle } from 'react-native'
import { SessionManage } from '@/core/analytics'
import { KeyboardSpace } from '@/kit/KeyboardSpace'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { SafeAreaView, type SafeAreaViewProps } from './SafeAreaView'
import { usePageScrolling } from './usePageScrolling'
import { usePageViewTracking } from './usePageViewTracking'

export type PageFrameProps = {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** Edges that respect the safe area. By default only the bottom does. */
  forceInset?: SafeAreaViewProps['forceInset']
  safeAreaViewProps?: SafeAreaViewProps
  trackTitle?: string
}

/** The base of every page, without a header: safe area, page view tracking, scrolling by keys. */
export function PageFrame({ children, style, forceInset, safeAreaViewProps, trackTitle }: PageFrameProps) {
  useEffect(() => () => SessionManage.clearElement(), [])
  useOnFocus(() => SessionManage.updateSceneId())
  usePageViewTracking(trackTitle)

  const page = useRef<View>(null)
  usePageScrolling(page)

  return (
    <KeyboardSpace>
      <SafeAreaView ref={page} role="main" forceInset={forceInset} style={style} {...safeAreaViewProps}>
        {children}
      </SafeAreaView>
    </KeyboardSpace>
  )
}
